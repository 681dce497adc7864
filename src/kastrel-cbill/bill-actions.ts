import { today } from '../kastrel-core/formats/dates';
import { OrderActionTable, OrderActions } from '../kastrel-orders/functions/order-actions';
import type { Order } from '../kastrel-orders/order/order';

interface SentBill extends Order {
  readonly annoInserimento?: number | string | null;
  readonly riferimento?: number | string | null;
  readonly idPagamento?: number | string | null;
}

const actions: OrderActions<SentBill> = {
  stampa: {
    path: '/cbill/stampa/dettaglio',
    key: ({ contoAddebito, annoInserimento, riferimento, idPagamento }) => ({
      contoAddebito,
      annoInserimento: annoInserimento || Number(today().slice(0, 4)),
      riferimento: riferimento || idPagamento,
      tipoReport: 'PDF',
    }),
  },
};

export const billActions: OrderActionTable = { EBILLING: actions };
