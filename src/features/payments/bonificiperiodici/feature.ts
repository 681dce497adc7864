import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';
import type { StandingOrder } from './standing-order';
import { standingOrderActions } from './standing-order-actions';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.bonificiperiodici.elenco': NoParams;
    'logged.bonificiperiodici.nuovo': OrderPrefill;
    /** The standing order whose payments are listed. */
    'logged.bonificiperiodici.movimenti_contabili': { pagamento?: StandingOrder };
  }
}

const parts = ['kastrel-bonificiperiodici'];
const ahead = () =>
  import('./bonifici-periodici-services').then(
    (m) => () => inject(m.BonificiPeriodiciServices).getParametri(),
  );

export const standingOrdersFeature: Feature = {
  states: {
    'logged.bonificiperiodici.elenco': {
      url: 'logged/bonificiperiodici/elenco',
      load: () =>
        import('./elenco-bonifici-periodici-controller').then((m) => m.ElencoBonificiPeriodiciController),
      ahead,
      parts,
    },
    'logged.bonificiperiodici.nuovo': {
      url: 'logged/bonificiperiodici/nuovo',
      load: () =>
        import('./nuovo-bonifico-periodico-controller').then((m) => m.NuovoBonificoPeriodicoController),
      ahead,
      parts,
    },
    'logged.bonificiperiodici.movimenti_contabili': {
      url: 'logged/bonificiperiodici/movimenti-contabili',
      load: () =>
        import('./elenco-movimenti-contabili-controller').then((m) => m.ElencoMovimentiContabiliController),
      parts,
    },
  },
  actions: standingOrderActions,
  views: {
    BONIFICORIPETITIVO: {
      load: () => import('./standing-order-views').then((m) => m.standingOrderView),
      parts,
    },
  },
};
