import { Injectable, inject } from '@angular/core';
import { ServerDate, addDatesParams, addDays, today } from '@/core/formats/dates';
import { serverResultToArray } from '@/core/utility/lists';
import { TradingClient } from '../client/trading-client';
import type { Position } from './position';
import type { Figure, Listed } from './quote';

/** What is asked for a share, or offered, at one price. */
export interface Level {
  readonly price?: Figure;
  readonly volume?: Figure;
  /** How many orders there are. */
  readonly orders?: Figure;
}

/** The best level first on either side. */
export interface Book {
  readonly bids: readonly Level[];
  readonly asks: readonly Level[];
}

/** An order of a share, as the share's own page tells of it. */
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

/** Prices, volumes and numbers come as lists beside each other. */
function levels(prices: unknown, volumes: unknown, counts: unknown): readonly Level[] {
  const [volume, orders] = [volumes, counts].map((list) => serverResultToArray<string>(list));
  return serverResultToArray<string>(prices).map((price, index) => ({
    price,
    volume: volume![index],
    orders: orders![index],
  }));
}

const DAYS = 365;

/** What only shares have. */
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

  /** Those of the last year. */
  getStockOrders(accountId: string | number, isin: string): Promise<readonly StockOrder[]> {
    const period = addDatesParams({}, addDays(today(), -DAYS), today());
    return this.client.list('ordine', ['rapporti', accountId, 'ordiniTitoli', isin], period);
  }

  /** What a dossier holds. */
  getSituazioneTitoli(accountId: string | number): Promise<readonly Position[]> {
    const path = ['rapporti', accountId, 'situazioneTitoli'];
    return this.client.listInRecord('situazioneTitoli', 'saldiTitoli', path);
  }

  /** The best bid and ask alone. */
  async getStockMiniBook({ mercato, codice }: Listed): Promise<Book> {
    const best = await this.client.record<BestLevels>('miniBook', ['titoli', mercato, 'miniBook', codice]);
    return {
      bids: [{ price: best.miglioreDenaro, volume: best.volumeMiglioreDenaro }],
      asks: [{ price: best.miglioreLettera, volume: best.volumeMiglioreLettera }],
    };
  }
}
