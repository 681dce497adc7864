import { Injectable, inject } from '@angular/core';
import { serverResultToArray } from '@/core/utility/lists';
import { TradingClient } from '../client/trading-client';
import type { AssetClass, Portfolio } from './portfolio';

/** What the customer owns, in all his dossiers together. */
@Injectable({ providedIn: 'root' })
export class TradingPortfolioService {
  private readonly client = inject(TradingClient);

  /** The classes that some dossier holds, in the order of the server. */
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
