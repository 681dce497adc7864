import { Injectable, inject } from '@angular/core';
import { BaseApi, Query } from '../../kastrel-core/http/base-api';
import { Endpoint } from '../../kastrel-core/http/endpoint';
import { serverResultToArray } from '../../kastrel-core/utility/lists';

const NAMESPACE = 'kastrel.hb.ws.trading2.';

/** The steps of an address below the trading services: words, and codes that they gave. */
type Path = readonly (string | number)[];

/** The trading services. They are asked anew each time: prices do not keep. */
@Injectable({ providedIn: 'root' })
export class TradingClient {
  private readonly rest = inject(BaseApi);
  private readonly endpoint = inject(Endpoint);

  get(path: Path, query?: Query): Promise<unknown> {
    return this.rest.doGet(this.address(path), query);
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
    const { tradingUrl } = this.endpoint.getCurrentEndpoint();
    return [`${tradingUrl}/trading2`, ...path.map(encodeURIComponent)].join('/');
  }
}

/** All that these services answer and take stands under the name of its type. */
export function recordOf<T>(answer: unknown, type: string): T | undefined {
  return (answer as Readonly<Record<string, T | undefined>> | null)?.[NAMESPACE + type];
}

/** The same of a list; one element may come without a list around it. */
export const recordsOf = <T>(answer: unknown, type: string): readonly T[] =>
  serverResultToArray<T>(answer, NAMESPACE + type);

export const asRecord = (type: string, record: object): object => ({ [NAMESPACE + type]: record });
