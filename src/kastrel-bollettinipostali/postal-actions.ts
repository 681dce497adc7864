import { OrderActionTable, OrderActions } from '../kastrel-orders/functions/order-actions';
import type { Order } from '../kastrel-orders/order/order';

interface SentBulletin extends Order {
  /** Under which its payment was registered. */
  readonly scadenziereUnico?: { readonly anno?: number | null; readonly progressivo?: number | null } | null;
}

const actions: OrderActions<SentBulletin> = {
  quietanza: { path: '/bollettini/stampa/quietanza', post: true, key: (order) => order },
  revoca: {
    code: 'BOLLETTINOPOSTALE_ANNULLO',
    key: ({ scadenziereUnico, contoAddebito }) => ({
      annoInserimento: scadenziereUnico?.anno,
      progressivoInserimento: scadenziereUnico?.progressivo,
      codiceRapporto: contoAddebito,
    }),
  },
};

export const postalActions: OrderActionTable = { BOLLETTINOPOSTALE: actions, BOLLETTINOPOSTALESSB: actions };
