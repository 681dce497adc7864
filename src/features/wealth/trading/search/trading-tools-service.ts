import { Injectable, inject } from '@angular/core';
import { serverResultToArray } from '@/core/utility/lists';
import { TradingClient } from '../client/trading-client';
import type { Listed } from '../markets/quote';
import { PageQuery, pageParams } from '../markets/trading-service';

/** An instrument that a search has found. */
export interface Tool extends Omit<Listed, 'mercato'> {
  readonly codiceMercato: string;
  readonly descMercato?: string | null;
  /** Kind of instrument, in the server's words. */
  readonly tipo?: string | null;
}

interface FoundTools {
  readonly tools: readonly Tool[];
  /** Number of results on all pages. */
  readonly total: number;
}

@Injectable({ providedIn: 'root' })
export class TradingToolsService {
  private readonly client = inject(TradingClient);

  /** Searches all markets if `market` is empty. */
  async getFinancialTools(market: string, query: PageQuery): Promise<FoundTools> {
    const [{ strumenti, totaleStrumenti } = {}] = await this.client.list<{
      readonly strumenti?: unknown;
      readonly totaleStrumenti?: string;
    }>('strumenti', ['strumenti', market], pageParams(query));
    return { tools: serverResultToArray<Tool>(strumenti), total: Number(totaleStrumenti) };
  }
}
