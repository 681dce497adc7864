import { Injectable, inject } from '@angular/core';
import { ServerDate, addDatesParams, addDays, today } from '@/core/formats/dates';
import { serverResultToArray } from '@/core/utility/lists';
import { TradingClient } from '../client/trading-client';
import type { Position } from './position';
import type { Figure, Listed } from './quote';

/** All bids or all asks at the same price. */
export interface Level {
  readonly price?: Figure;
  readonly volume?: Figure;
  /** Number of orders at this price. */
  readonly orders?: Figure;
}

/** Both lists start with the best price. */
export interface Book {
  readonly bids: readonly Level[];
  readonly asks: readonly Level[];
}

/** An order for a share, as the share's page shows it. */
export interface StockOrder {
  readonly label: string;
  readonly data: ServerDate;
  readonly prezzoStop?: Figure;
  readonly stato: string;
}

type Lists = Readonly<
  Partial<
    Record<'denari' | 'volumeDenari' | 'numDenari' | 'lettere' | 'volumeLettere' | 'numLettere', unknown>
  >
>;

type BestLevels = Readonly<
  Partial<
    Record<'miglioreDenaro' | 'volumeMiglioreDenaro' | 'miglioreLettera' | 'volumeMiglioreLettera', Figure>
  >
>;

/** The service sends prices, volumes and numbers of orders as separate lists. */
function levels(prices: unknown, volumes: unknown, counts: unknown): readonly Level[] {
  const [volume, orders] = [volumes, counts].map((list) => serverResultToArray<string>(list));
  return serverResultToArray<string>(prices).map((price, index) => ({
    price,
    volume: volume![index],
    orders: orders![index],
  }));
}

const DAYS = 365;

/** Data that the services only have for shares. */
@Injectable({ providedIn: 'root' })
export class TradingStockService {
  private readonly client = inject(TradingClient);

  async getStockBook({ mercato, codice }: Listed): Promise<Book> {
    const book = await this.client.record<Lists>('book', ['titoli', mercato, 'book', codice]);
    return {
      bids: levels(book.denari, book.volumeDenari, book.numDenari),
      asks: levels(book.lettere, book.volumeLettere, book.numLettere),
    };
  }

  /** Orders of the last year. */
  getStockOrders(accountId: string | number, isin: string): Promise<readonly StockOrder[]> {
    const period = addDatesParams({}, addDays(today(), -DAYS), today());
    return this.client.list('ordine', ['rapporti', accountId, 'ordiniTitoli', isin], period);
  }

  /** Securities in a dossier. */
  getSituazioneTitoli(accountId: string | number): Promise<readonly Position[]> {
    const path = ['rapporti', accountId, 'situazioneTitoli'];
    return this.client.listInRecord('situazioneTitoli', 'saldiTitoli', path);
  }

  /** Only the best bid and the best ask. */
  async getStockMiniBook({ mercato, codice }: Listed): Promise<Book> {
    const best = await this.client.record<BestLevels>('miniBook', ['titoli', mercato, 'miniBook', codice]);
    return {
      bids: [{ price: best.miglioreDenaro, volume: best.volumeMiglioreDenaro }],
      asks: [{ price: best.miglioreLettera, volume: best.volumeMiglioreLettera }],
    };
  }
}
