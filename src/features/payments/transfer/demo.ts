import type { Booking, DemoPart } from '@/demo/demo-part';
import type { Bonifico } from './bonifico';
import type { BonificoEstero, Sportelli } from './estero';

const transfer = (causale: string, verb: string, category: number): Booking<Bonifico> => ({
  causale,
  origin: '28',
  verb,
  category,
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

const abroad: Booking<BonificoEstero> = {
  causale: 'NB',
  origin: '18',
  verb: 'Bonifico estero a',
  category: 95,
  read: ({ importo, cambioValuta, ...order }) => ({
    account: order.contoAddebito,
    amount: Math.round(((importo ?? 0) / (cambioValuta ?? 1)) * 100) / 100,
    party: order.nomeBeneficiario,
    text: order.causale,
    reference: order.datiEsecuzioneBonifico?.riferimentoOperazione,
  }),
};

export const demo: DemoPart = {
  rules: `
GET    PARAMETRI_BIR ~/bonifici/sepa/parametriBir bonifico-bir-parametri
GET    PARAMETRI_RICA ~/cartaconto/parametri cartaconto-parametri
GET    PARAMETRI_SEPA ~/bonifici/sepa/parametri bonifico-sepa-parametri
POST   VERIFICA_SEPA ~/bonifici/sepa/controllo bonifico-sepa-verifica sent
POST   CONFERMA_SEPA ~/bonifici/sepa/inviati bonifico-sepa-conferma
GET    BONIFICO_SEPA_AUTH ~/autenticazione/dispo/BONIFICOSEPA bonifico-sepa-auth
POST   BONIFICO_SEPA_AUTORIZZA ~/autenticazione/dispo/BONIFICO(SEPA|GIRO|FISCALE|BIR)/autorizza/(.+) bonifico-sepa-autorizza
GET    GET_BOZZE_BONIFICO_SEPA ~/bonifici/sepa/bozze bonifico-sepa-get-bozze
GET    GET_INVIATI_BONIFICO_SEPA ~/bonifici/sepa/inviati bonifico-sepa-get-inviati
DELETE ELIMINA_BOZZA_BONIFICO ~/bonifici/sepa/bozze/[0-9] bonifico-sepa-elimina-bozza
DELETE ELIMINA_INVIATO_BONIFICO ~/bonifici/sepa/inviati/[0-9] bonifico-sepa-elimina-inviato
GET    BONIFICO_ESTERO_PARAMETRI ~/bonifici/esteri/parametri bonifico-estero-parametri
GET    BONIFICO_ESTERO_INVIATI ~/bonifici/esteri/inviati bonifico-estero-inviati
GET    BONIFICO_ESTERO_BOZZE ~/bonifici/esteri/bozze bonifico-estero-bozze
GET    BONIFICO_ESTERO_BIC ~/bonifici/esteri/bic bonifico-estero-bic
POST   BONIFICO_ESTERO_AUTORIZZA ~/autenticazione/dispo/BONIFICOESTERO/autorizza/(.+) bonifico-estero-autorizza
POST   POST_BOZZE_BONIFICO_SEPA ~/bonifici/sepa/bozze bonifico-sepa-get-bozze
`,
  answers: [
    { method: 'GET', url: /\/sepa\/(inviati|bozze)\?.*=GIRO\b/, mock: 'giroconto-$1' },
    { method: 'GET', url: /\/esteri\/divisa\/(\w+)/, mock: 'bonifico-estero-divisa-$1' },
    {
      method: 'POST',
      url: /\/esteri\/controllo .*"divisa":"(\w+)"/,
      mock: 'bonifico-estero-controllo-$1',
      sent: true,
    },
  ],
  // Returns the banks in the requested country whose name contains the requested text.
  answer: ({ url, params }, answer) =>
    url.endsWith('/bonifici/esteri/bic')
      ? {
          tabellaSportelli: (answer as Sportelli).tabellaSportelli?.filter(
            ({ denominazioneBreveBanca, codiceBic }) =>
              codiceBic.slice(4, 6) === params.get('countryCode') &&
              denominazioneBreveBanca.toUpperCase().includes(params.get('denominazioneBanca') ?? ''),
          ),
        }
      : undefined,
  bookings: {
    BONIFICOSEPA: {
      ...transfer('26', 'Bonifico a', 95),
      toldAs: ({ motivazionePagamento: reason }) =>
        reason === 'RICA' ? 'CARTACONTODISPOCATEGORIE' : undefined,
    },
    CARTACONTODISPOCATEGORIE: transfer('CP', 'Ricarica carta:', 91),
    BONIFICOFISCALE: transfer('M6', 'Bonifico per agevolazione fiscale a', 95),
    BONIFICOBIR: transfer('J8', 'Bonifico di importo rilevante a', 95),
    BONIFICOESTERO: abroad,
    BONIFICOGIRO: transfer('M5', 'Giroconto a', 91),
  },
};
