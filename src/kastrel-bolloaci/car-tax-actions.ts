import { OrderActionTable, OrderActions } from '../kastrel-orders/functions/order-actions';
import type { Order } from '../kastrel-orders/order/order';

interface SentTax extends Order {
  readonly idRichiesta?: string | null;
  readonly dataOraAutorizzazione?: string | null;
  readonly identificativoMezzo?: string | null;
}

const actions: OrderActions<SentTax> = {
  quietanza: {
    path: '/bolloaci/stampa/quietanza',
    post: true,
    key: ({ contoAddebito, idRichiesta, dataOraAutorizzazione, identificativoMezzo }) => ({
      codiceRapporto: contoAddebito,
      idRichiesta,
      dataAutorizzazione: dataOraAutorizzazione,
      identificativoMezzo,
    }),
  },
};

export const carTaxActions: OrderActionTable = { PAGACI: actions };
