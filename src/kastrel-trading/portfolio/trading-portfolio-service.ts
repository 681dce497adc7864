import { Injectable, inject } from '@angular/core';
import { serverResultToArray } from '../../kastrel-core/utility/lists';
import { TradingClient, recordOf } from '../client/trading-client';
import type { AssetClass, Portfolio } from './portfolio';

/** What the customer owns, in all his dossiers together. */
@Injectable({ providedIn: 'root' })
export class TradingPortfolioService {
  private readonly client = inject(TradingClient);

  /** The classes that some dossier holds, in the order of the server. Undefined when the answer tells of none. */
  async getStockPortfolio(): Promise<
    { readonly total: Portfolio['totale']; readonly classes: readonly AssetClass[] } | undefined
  > {
    const portfolio = recordOf<Portfolio>(await this.client.get(['portafoglioTitoli']), 'portafoglioTitoli');
    const classes = serverResultToArray<AssetClass>(portfolio?.raggruppamenti);
    return (
      portfolio && {
        total: portfolio.totale,
        classes: classes.filter(({ rapporti }) => serverResultToArray(rapporti).length),
      }
    );
  }
}
