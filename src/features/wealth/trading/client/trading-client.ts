import { Injectable, inject } from '@angular/core';
import type { Day } from '@/core/formats/dates';
import { BaseApi, Query } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { serverResultToArray } from '@/core/utility/lists';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';

/** Prefix of all record types of the trading services. */
export const NAMESPACE = 'kastrel.hb.ws.trading2.';

/** Segments of a path below the address of the trading services. */
type Path = readonly (string | number)[];

const below = (path: Path): string => ['/trading2', ...path.map(encodeURIComponent)].join('/');

/** Client of the trading services. Nothing is cached, because prices change all the time. */
@Injectable({ providedIn: 'root' })
export class TradingClient {
  private readonly endpoint = inject(Endpoint);
  private readonly reads = inject(LegacyReads);
  private readonly rest = inject(BaseApi);

  /** Rejects if the response doesn't contain the record. */
  record<T>(type: string, path: Path, query?: Query): Promise<T> {
    return this.reads.record<T>(null, below(path), NAMESPACE + type, query);
  }

  list<T>(type: string, path: Path, query?: Query): Promise<readonly T[]> {
    return this.reads.list<T>(null, below(path), NAMESPACE + type, query);
  }

  /** Reads the list in a field of a record. Empty if the response has no record. */
  async listIn<T>(type: string, field: string, path: Path, query?: Query): Promise<readonly T[]> {
    const [record] = await this.list<Readonly<Record<string, unknown>>>(type, path, query);
    return serverResultToArray<T>(record?.[field]);
  }

  /** Like `listIn`, but treats a response without the record as an error instead of an empty list. */
  async listInRecord<T>(type: string, field: string, path: Path, query?: Query): Promise<readonly T[]> {
    const record = await this.record<Readonly<Record<string, unknown>>>(type, path, query);
    return serverResultToArray<T>(record[field]);
  }

  post(path: Path, body?: object): Promise<unknown> {
    return this.rest.doPost(this.address(path), body);
  }

  put(path: Path, body: object): Promise<unknown> {
    return this.rest.doPut(this.address(path), body);
  }

  delete(path: Path): Promise<unknown> {
    return this.rest.doDelete(this.address(path));
  }

  address(path: Path): string {
    return this.endpoint.getCurrentEndpoint().tradingUrl + below(path);
  }
}

export function recordOf<T>(answer: unknown, type: string): T | undefined {
  return (answer as Readonly<Record<string, T | undefined>> | null)?.[NAMESPACE + type];
}

export const asRecord = (type: string, record: object): object => ({ [NAMESPACE + type]: record });

const americanDay = (day: Day | null) => day?.replace(/(\d+)-(\d+)-(\d+)/, '$2/$3/$1') ?? '';

/** The services expect dates as MM/DD/YYYY. */
export const periodParams = (start: Day | null, end: Day | null) => ({
  dataIniziale: americanDay(start),
  dataFinale: americanDay(end),
});
