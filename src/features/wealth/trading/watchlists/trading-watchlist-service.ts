/*
 * Reads and changes the customer's watchlists on the server through the trading client. Listing,
 * renaming, deleting and reading quotes use the paths under watchlists or watchlists-static, while
 * instruments are added and removed only under watchlists-static. Nothing is cached here, so
 * callers have to load again after a change. Quotes arrive wrapped in a field that depends on the
 * kind of instrument, and they are flattened before they are returned.
 */
import { Injectable, inject } from '@angular/core';
import { serverResultToArray } from '@/core/utility/lists';
import { TradingClient, asRecord, recordOf } from '../client/trading-client';
import { ALL_KINDS, KINDS } from '../markets/instrument-kind';
import type { Instrument, Listed, Quote } from '../markets/quote';

/**
 * A list of instruments that the customer follows. When the customer renames it, its other fields from the server are
 * sent back, too.
 */
export interface Watchlist {
  /**
   * Identifies the watchlist in the request paths; the name is only for display and can change.
   */
  readonly codice: string;
  readonly nome: string;
  /** Only in a watchlist of the type "Statica" can the customer add and remove instruments. */
  readonly tipo?: 'Statica' | 'Dinamica';
}

export type WatchlistQuote = Instrument & Quote & { readonly descMercato?: string | null };

interface WatchlistQuotes {
  readonly nome: string;
  readonly quotes: readonly WatchlistQuote[];
}

@Injectable({ providedIn: 'root' })
export class TradingWatchListService {
  private readonly client = inject(TradingClient);

  getWatchlists(): Promise<readonly Watchlist[]> {
    return this.client.list('watchlist', ['watchlists']);
  }

  getStaticWatchlists(): Promise<readonly Watchlist[]> {
    return this.client.list('watchlist', ['watchlists-static']);
  }

  /**
   * The client returns a list of which only the first element counts. If it is empty, the default
   * object keeps the destructuring from throwing and the name becomes empty.
   */
  async getWatchlistQuotes(watchlist: string): Promise<WatchlistQuotes> {
    const [{ nome = '', quotazioni } = {}] = await this.client.list<{
      readonly nome?: string;
      readonly quotazioni?: unknown;
    }>('watchlistQuotazioni', ['watchlists', watchlist, 'quotazioni']);
    const elements = serverResultToArray<Pick<WatchlistQuote, 'descMercato'>>(quotazioni);
    // An element in which no known kind of quote is found is left out, because flatMap turns the
    // empty array into nothing.
    return { nome, quotes: elements.flatMap((element) => toQuote(element) ?? []) };
  }

  addToStaticWatchlists(watchlist: string, { mercato, codice }: Listed): Promise<unknown> {
    return this.client.post(['watchlists-static', watchlist, 'items', mercato, codice]);
  }

  /**
   * Creates the list and puts the instrument into it with a single request, so no empty list is
   * left if a second one were to fail.
   */
  newStaticWatchlist(nome: string, { mercato, codice }: Listed): Promise<unknown> {
    const watchlist = { nome, items: [{ mercato, codice }] };
    return this.client.post(['watchlists-static'], asRecord('watchlistStatica', watchlist));
  }

  removeFromStaticWatchlists(watchlist: string, { mercato, codice }: Listed): Promise<unknown> {
    return this.client.delete(['watchlists-static', watchlist, 'items', mercato, codice]);
  }

  editWatchlist(watchlist: Watchlist): Promise<unknown> {
    return this.client.put(['watchlists', watchlist.codice], asRecord('watchlist', watchlist));
  }

  deleteWatchlist(watchlist: string): Promise<unknown> {
    return this.client.delete(['watchlists', watchlist]);
  }
}

/** The name of the field with the quote tells the kind of instrument. */
function toQuote(element: Pick<WatchlistQuote, 'descMercato'>): WatchlistQuote | undefined {
  // The kinds are tried in the order of ALL_KINDS and the first field that is present wins. The
  // market's description stands beside that field, not in it, so it is copied over.
  for (const kind of ALL_KINDS) {
    const quote = recordOf<Quote>(element, `quotazione${KINDS[kind].one}`);
    if (quote) return { ...quote, kind, descMercato: element.descMercato };
  }
  return undefined;
}
