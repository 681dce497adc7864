import { OrderActionTable, OrderActions } from '@/orders/functions/order-actions';
import type { Mandate } from './mandate';

const actions: OrderActions<Mandate> = {
  stampa: {
    path: '/mandatisdd/stampa/dettaglio',
    key: ({ contoAddebito, id }) => ({ contoAddebito, id }),
  },
  revoca: {
    code: 'MANDATISDDDISPO_ANNULLO',
    key: ({ schema, contoAddebito, codiceMandato, codiceIdentificativoCreditore, tipoRelazione }) => ({
      codiceRapporto: contoAddebito,
      mandatoSDD: { schema, contoAddebito, codiceMandato, codiceIdentificativoCreditore, tipoRelazione },
    }),
    rows: ({ codiceMandato }) => [{ label: 'mandatisdd.riepilogo.numeroMandato', value: codiceMandato }],
  },
  outcome: () => ({ ripeti: false, oneClick: false }),
};

export const mandateActions: OrderActionTable = { MANDATISDDDISPO: actions };
