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

/** Where the bank has a card of a share. */
interface CardParameters {
  readonly attiva?: string;
  readonly mercati?: readonly string[] | string;
}

/** An order that the customer is about to give. */
export interface Wanted {
  readonly accountId: string | number;
  /** Where the share was looked at. */
  readonly marketId: string;
  readonly isin: string;
  readonly type: Side;
}

/** What the bank tells of orders, and of what must be read before one. */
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

  /** Those of a market and of a way of execution, where they are chosen. */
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

  /** Markup, which may come as it is or as JSON. */
  async getStockCardDetail(isin: string): Promise<string> {
    const path = `/schedatitolo/isin/${encodeURIComponent(isin)}`;
    const text = decoded(await this.reads.document(path, { purgeHtmlTags: true }));
    return isJsonString(text) ? `${JSON.parse(text)}` : text;
  }

  /** The document itself may come with the status of a failure. */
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

/** Older systems write no UTF-8: their accented letters would be lost. */
function decoded(text: ArrayBuffer): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(text);
  } catch {
    return new TextDecoder('windows-1252').decode(text);
  }
}
