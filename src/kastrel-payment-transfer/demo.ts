/*
 * Supplies the demo mode with transfers: rules that tie requests to mocks, and bookings that read
 * a sent order into the fields of a movement. `transfer` builds both bookings, which differ only
 * in causale, verb and category.
 */
import type { Booking, DemoPart } from '../kastrel-domain-model/demo/demo-part';
import type { Bonifico } from './bonifico';

const transfer = (causale: string, verb: string, category: number): Booking<Bonifico> => ({
  causale,
  origin: '28',
  verb,
  category,
  // `order.causale` is the customer's text and hides nothing of the outer `causale`, which is the
  // booking's code.
  read: (order) => ({
    account: order.contoAddebito,
    amount: order.importo,
    party: order.nomeBeneficiario,
    text: order.causale,
    iban: order.ibanBeneficiario,
    day: order.dataEsecuzione,
    reference: order.datiEsecuzioneBonifico?.cro,
  }),
});

/**
 * In `answers`, `$1` stands for the captured word: a GET for `/sepa/bozze` with a query value of
 * `GIRO` gets `giroconto-bozze`. The `\b` keeps longer words that begin with `GIRO` from matching.
 */
export const demo: DemoPart = {
  rules: `
GET    PARAMETRI_SEPA ~/bonifici/sepa/parametri bonifico-sepa-parametri
POST   VERIFICA_SEPA ~/bonifici/sepa/controllo bonifico-sepa-verifica sent
POST   CONFERMA_SEPA ~/bonifici/sepa/inviati bonifico-sepa-conferma
GET    BONIFICO_SEPA_AUTH ~/autenticazione/dispo/BONIFICOSEPA bonifico-sepa-auth
POST   BONIFICO_SEPA_AUTORIZZA ~/autenticazione/dispo/BONIFICOSEPA/autorizza/(.+) bonifico-sepa-autorizza
POST   GIROCONTO_AUTORIZZA ~/autenticazione/dispo/BONIFICOGIRO/autorizza/(.+) bonifico-sepa-autorizza
GET    GET_BOZZE_BONIFICO_SEPA ~/bonifici/sepa/bozze bonifico-sepa-get-bozze
GET    GET_INVIATI_BONIFICO_SEPA ~/bonifici/sepa/inviati bonifico-sepa-get-inviati
DELETE ELIMINA_BOZZA_BONIFICO ~/bonifici/sepa/bozze/[0-9] bonifico-sepa-elimina-bozza
DELETE ELIMINA_INVIATO_BONIFICO ~/bonifici/sepa/inviati/[0-9] bonifico-sepa-elimina-inviato
POST   POST_BOZZE_BONIFICO_SEPA ~/bonifici/sepa/bozze bonifico-sepa-get-bozze
`,
  answers: [{ method: 'GET', url: /\/sepa\/(inviati|bozze)\?.*=GIRO\b/, mock: 'giroconto-$1' }],
  bookings: {
    BONIFICOSEPA: transfer('26', 'Bonifico a', 95),
    BONIFICOGIRO: transfer('M5', 'Giroconto a', 91),
  },
};
