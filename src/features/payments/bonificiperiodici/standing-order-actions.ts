import { Navigation } from '@/core/navigation/navigation';
import { OrderActionTable, OrderActions } from '@/orders/functions/order-actions';
import type { StandingOrder } from './standing-order';
import { allowedActions, standingOrderTiles } from './standing-order-tiles';

const actions: OrderActions<StandingOrder> = {
  stampa: {
    path: '/ripetitivi/stampa/dettaglio',
    key: ({ disposizione, ordinante }) => ({
      codiceDisposizione: disposizione?.codiceDisposizione,
      codiceRapporto: ordinante?.contoAddebito,
    }),
  },
  outcome: (order, injector) => ({
    stampa: !!(order.disposizione?.codiceDisposizione && order.ordinante?.contoAddebito),
    azioni: standingOrderTiles(
      { ...allowedActions(order), modificabile: false },
      async (action) => {
        const { changeSent } = await import('./change-sent');
        return action !== 'modifica' && changeSent(action, order, injector);
      },
      () =>
        injector
          .get(Navigation)
          .navigateTo('logged.bonificiperiodici.movimenti_contabili', { pagamento: order }),
    ),
  }),
};

export const standingOrderActions: OrderActionTable = { BONIFICORIPETITIVO: actions };
