import { Feature } from '../kastrel-domain-model/feature';
import { OrderActions } from '../kastrel-orders/functions/order-actions';
import type { StandingOrder } from './standing-order';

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
  actions: { BONIFICORIPETITIVO: actions },
  views: {
    BONIFICORIPETITIVO: {
      load: () => import('./standing-order-views').then((m) => m.standingOrderView),
      parts: ['kastrel-bonificiperiodici'],
    },
  },
};
