/*
 * Describes what can be done with a postal bulletin already sent: print its receipt or revoke it.
 */
import { OrderActionTable, OrderActions } from '@/orders/functions/order-actions';
import type { PostalBulletin } from './postal-bulletin';

const actions: OrderActions<PostalBulletin> = {
  quietanza: { path: '/bollettini/stampa/quietanza', post: true, key: (order) => order },
  revoca: {
    code: 'BOLLETTINOPOSTALE_ANNULLO',
    // Revocation identifies the payment by year, number and debit account. If `scadenziereUnico`
    // is missing, the first two are undefined.
    key: ({ scadenziereUnico, contoAddebito }) => ({
      annoInserimento: scadenziereUnico?.anno,
      progressivoInserimento: scadenziereUnico?.progressivo,
      codiceRapporto: contoAddebito,
    }),
    rows: ({ dataPagamento, numeroBollettino }) => [
      { label: 'bollettinipostali.codiceBollettino.numeroBollettino', value: numeroBollettino },
      { label: 'bollettinipostali.riepilogo.dataEsecuzione', value: dataPagamento, format: 'day' },
    ],
  },
};

/**
 * Both function names share one table, so a change to `actions` affects both.
 */
export const postalActions: OrderActionTable = { BOLLETTINOPOSTALE: actions, BOLLETTINOPOSTALESSB: actions };
