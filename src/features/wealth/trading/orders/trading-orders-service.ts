import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Day } from '@/core/formats/dates';
import type { Query } from '@/core/http/base-api';
import { isJsonString } from '@/core/utility/utility';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { TradingClient, periodParams } from '../client/trading-client';
import type { Side } from '../markets/quote';
import type { Order } from './order';
import type { AdvancedParameters, OrderParameters } from './order-parameters';

/** Whether the bank has information sheets about shares, and for which markets. */
interface CardParameters {
  readonly attiva?: string;
  readonly mercati?: readonly string[] | string;
}

/** An order that the customer is about to place. */
export interface Wanted {
  readonly accountId: string | number;
  /** Market where the customer looked at the share. */
  readonly marketId: string;
  readonly isin: string;
  readonly type: Side;
}

/** Orders for securities, their options, and documents to read before ordering. */
@Injectable({ providedIn: 'root' })
export class TradingOrdersService {
  private readonly client = inject(TradingClient);
  private readonly reads = inject(LegacyReads);

  getOrders(accountId: string | number, start: Day | null, end: Day | null): Promise<readonly Order[]> {
    return this.client.list('ordine', ['rapporti', accountId, 'ordini'], periodParams(start, end));
  }

  getOrderParameters(order: Wanted): Promise<OrderParameters> {
    return this.parameters(order, 'ordineParametriIsin');
  }

  /** Further options of an order, which depend on the chosen market and way of execution. Both may still be missing. */
  async getOrderAdvanceParameters(
    order: Wanted,
    mercatoSelezionato?: string | null,
    esecuzione?: string | null,
  ): Promise<AdvancedParameters> {
    const { parametriAvanzati } = await this.parameters(order, 'ordineParametriAvanzatiIsin', {
      segno: order.type,
      mercatoSelezionato: mercatoSelezionato || null,
      esecuzione: esecuzione || null,
    });
    return parametriAvanzati ?? {};
  }

  getStockCardDetailParameters(): Promise<CardParameters> {
    const type = 'kastrel.hb.ws.schedatitolo.schedaTitoloParametri';
    return this.reads.record<CardParameters>(null, '/schedatitolo/parametri', type);
  }

  /** Resolves with HTML, which the service sends either directly or as a JSON string. */
  async getStockCardDetail(isin: string): Promise<string> {
    const path = `/schedatitolo/isin/${encodeURIComponent(isin)}`;
    const text = decoded(await this.reads.document(path, { purgeHtmlTags: true }));
    const html: unknown = isJsonString(text) ? JSON.parse(text) : text;
    if (!html) throw new TypeError('The response contains no text');
    return `${html}`;
  }

  /** The service may send the document with an error status. */
  getPdfKiid(isin: string): Promise<ArrayBuffer> {
    return this.reads.document(`/kiid/pdf/isin/${encodeURIComponent(isin)}`).catch((failure: unknown) => {
      if (failure instanceof HttpErrorResponse && failure.error instanceof ArrayBuffer) return failure.error;
      throw failure;
    });
  }

  private parameters({ accountId, marketId, isin }: Wanted, what: string, query?: Query) {
    const path = ['rapporti', accountId, 'titoli', marketId, what, isin];
    return this.client.record<OrderParameters>('ordineParametri', path, query);
  }
}

/** Some older systems don't send UTF-8. Their accented letters would be lost. */
function decoded(text: ArrayBuffer): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(text);
  } catch {
    return new TextDecoder('windows-1252').decode(text);
  }
}
