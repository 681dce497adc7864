import { Injectable, inject } from '@angular/core';
import { serverResultToArray } from '@/core/utility/lists';
import { TradingClient } from '../client/trading-client';
import type { AssetClass, Portfolio } from './portfolio';

/** The customer's securities in all dossiers. */
@Injectable({ providedIn: 'root' })
export class TradingPortfolioService {
  private readonly client = inject(TradingClient);

  /** Leaves out classes without securities, and keeps the server's order. */
  async getStockPortfolio() {
    const path = ['portafoglioTitoli'];
    const { totale, raggruppamenti } = await this.client.record<Portfolio>('portafoglioTitoli', path);
    const classes = serverResultToArray<AssetClass>(raggruppamenti);
    return {
      total: totale,
      classes: classes.filter(({ rapporti }) => serverResultToArray(rapporti).length),
    };
  }
}
