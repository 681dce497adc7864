import { Feature } from '@/domain/feature/feature';
import type { MarketQuery } from './markets/market-search';
import type { Figure, Instrument, Side } from './markets/quote';
import type { AssetClass } from './portfolio/portfolio';

interface InstrumentParams {
  item: Instrument;
}

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.trading-stocks': NoParams;
    'logged.trading-indexes': NoParams;
    'logged.trading-exchanges': NoParams;
    'logged.trading-stock': InstrumentParams;
    'logged.trading-index': InstrumentParams;
    'logged.trading-exchangeDetail': InstrumentParams;
    'logged.trading-news': NoParams;
    'logged.trading-tools': {
      /** Restores the search when the customer steps back from a result. */
      searched?: MarketQuery;
    };
    /** Restores the chosen dossier when the customer steps back to the list. */
    'logged.trading-dossier': { idRapporto?: string | number };
    'logged.trading-orders': NoParams;
    'logged.trading-order-new': {
      /** Market where the customer looked at the share. */
      marketId: string;
      isin: string;
      type: Side;
      /** Default values of the form. Without `idRapporto` it selects the customer's usual dossier. */
      idRapporto?: string | number;
      price?: Figure;
      quantity?: Figure;
    };
    'logged.portfolio': NoParams;
    'logged.portfolioDetail': { item: AssetClass };
    'logged.watchlist': NoParams;
    'logged.watchlistDetail': {
      watchlistId: string;
      /** Instruments can only be removed from a watchlist of the type "Statica". */
      tipo?: 'Statica' | 'Dinamica';
    };
  }
}

const parts = ['kastrel-trading'];
const quotes = {
  load: () => import('./markets/trading-quotes-ctrl').then((m) => m.TradingQuotesCtrl),
  parts,
};
const instrument = {
  load: () => import('./instrument/instrument-ctrl').then((m) => m.InstrumentCtrl),
  parts,
};

export const tradingFeature: Feature = {
  states: {
    'logged.trading-stocks': { ...quotes, url: 'logged/stocks' },
    'logged.trading-indexes': { ...quotes, url: 'logged/indexes' },
    'logged.trading-exchanges': { ...quotes, url: 'logged/exchanges' },
    'logged.trading-stock': { ...instrument, url: 'logged/stock', screenRotation: true },
    'logged.trading-index': { ...instrument, url: 'logged/index', screenRotation: true },
    'logged.trading-exchangeDetail': { ...instrument, url: 'logged/exchanges/detail' },
    'logged.trading-news': {
      url: 'logged/news',
      load: () => import('./news/trading-news-list-ctrl').then((m) => m.TradingNewsListCtrl),
      parts,
    },
    'logged.trading-tools': {
      url: 'logged/tools',
      load: () => import('./search/trading-tools-ctrl').then((m) => m.TradingToolsCtrl),
      parts,
    },
    'logged.trading-dossier': {
      url: 'logged/dossier',
      load: () => import('./dossiers/trading-dossier-ctrl').then((m) => m.TradingDossierCtrl),
      parts,
    },
    'logged.trading-orders': {
      url: 'logged/orders',
      load: () => import('./orders/trading-orders-ctrl').then((m) => m.TradingOrdersCtrl),
      parts,
    },
    'logged.trading-order-new': {
      url: 'logged/order/new',
      load: () => import('./new-order/trading-order-new-ctrl').then((m) => m.TradingOrderNewCtrl),
      parts,
    },
    'logged.portfolio': {
      url: 'logged/portfolio',
      load: () =>
        import('./portfolio/trading-my-stocks-portfolio-ctrl').then((m) => m.TradingMyStocksPortfolioCtrl),
      parts,
    },
    'logged.portfolioDetail': {
      url: 'logged/portfolio/detail',
      load: () =>
        import('./portfolio/trading-my-stocks-portfolio-detail-ctrl').then(
          (m) => m.TradingMyStocksPortfolioDetailCtrl,
        ),
      parts,
    },
    'logged.watchlist': {
      url: 'logged/watchlist',
      load: () => import('./watchlists/trading-watchlist-ctrl').then((m) => m.TradingWatchlistCtrl),
      parts,
    },
    'logged.watchlistDetail': {
      url: 'logged/watchlist/detail',
      load: () =>
        import('./watchlists/trading-watchlist-detail-ctrl').then((m) => m.TradingWatchlistDetailCtrl),
      parts,
    },
  },
};
