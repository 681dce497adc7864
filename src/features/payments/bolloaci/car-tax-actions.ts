import { OrderActionTable, OrderActions } from '@/orders/functions/order-actions';
import type { Bollo } from './bollo';

const actions: OrderActions<Bollo> = {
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
  outcome: ({ id, contoAddebito, dataOraAutorizzazione, identificativoMezzo }) => ({
    quietanza: !!(id && contoAddebito && dataOraAutorizzazione && identificativoMezzo),
  }),
};

export const carTaxActions: OrderActionTable = { PAGACI: actions };
