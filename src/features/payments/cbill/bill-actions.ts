import { toDay, today } from '@/core/formats/dates';
import { Navigation } from '@/core/navigation/navigation';
import { OrderActionTable, OrderActions } from '@/orders/functions/order-actions';
import type { CBill } from './cbill';

const actions: OrderActions<CBill> = {
  stampa: {
    path: '/cbill/stampa/dettaglio',
    key: ({ contoAddebito, annoInserimento, dataInserimento, riferimento, idPagamento }) => ({
      contoAddebito,
      annoInserimento: annoInserimento || Number((toDay(dataInserimento) ?? today()).slice(0, 4)),
      riferimento: riferimento || idPagamento,
      tipoReport: 'PDF',
    }),
  },
  outcome: (_order, injector) => {
    const screen = injector.get(Navigation).currentState();
    // After paying a searched invoice, "new" opens the screen that the menu offers, otherwise the same screen again.
    const isFound = screen === 'logged.cbill.ricerca';
    return { nuovo: isFound || screen, ripeti: false, oneClick: false };
  },
};

export const billActions: OrderActionTable = { EBILLING: actions };
