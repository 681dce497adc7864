import { Feature } from '../kastrel-domain-model/feature';
import { OrderActions } from '../kastrel-orders/functions/order-actions';
import type { OrderPrefill } from '../kastrel-orders/order/order';
import type { StandingOrder } from './standing-order';

declare module '../kastrel-core/navigation/states' {
  interface StateParams {
    'logged.bonificiperiodici.elenco': NoParams;
    'logged.bonificiperiodici.nuovo': OrderPrefill;
    /** The standing order whose payments show. */
    'logged.bonificiperiodici.movimenti_contabili': { pagamento?: StandingOrder };
  }
}

const parts = ['kastrel-bonificiperiodici'];

const actions: OrderActions<StandingOrder> = {
  stampa: {
    path: '/ripetitivi/stampa/dettaglio',
    key: ({ disposizione, ordinante }) => ({
      codiceDisposizione: disposizione?.codiceDisposizione,
      codiceRapporto: ordinante?.contoAddebito,
    }),
  },
};

export const standingOrdersFeature: Feature = {
  states: {
    'logged.bonificiperiodici.elenco': {
      url: 'logged/bonificiperiodici/elenco',
      load: () =>
        import('./elenco-bonifici-periodici-controller').then((m) => m.ElencoBonificiPeriodiciController),
      parts,
    },
    'logged.bonificiperiodici.nuovo': {
      url: 'logged/bonificiperiodici/nuovo',
      load: () =>
        import('./nuovo-bonifico-periodico-controller').then((m) => m.NuovoBonificoPeriodicoController),
      parts,
    },
    'logged.bonificiperiodici.movimenti_contabili': {
      url: 'logged/bonificiperiodici/movimenti-contabili',
      load: () =>
        import('./elenco-movimenti-contabili-controller').then((m) => m.ElencoMovimentiContabiliController),
      parts,
    },
  },
  actions: { BONIFICORIPETITIVO: actions },
  views: {
    BONIFICORIPETITIVO: {
      load: () => import('./standing-order-views').then((m) => m.standingOrderView),
      parts,
    },
  },
  demo: () => import('./demo').then((m) => m.demo),
};
