import { accounts, mainAccount, usable, USD_RATE } from '../life/customer.mjs';
import { authorised } from './authorisation.mjs';

/** How many units of a currency a euro buys. */
const RATES = { USD: USD_RATE, GBP: 0.8634, CHF: 0.9471, CAD: 1.5208 };
const CURRENCIES = {
  USD: 'Dollaro statunitense',
  GBP: 'Sterlina britannica',
  CHF: 'Franco svizzero',
  CAD: 'Dollaro canadese',
};
/** Code of the server, ISO code, name. */
const COUNTRIES = [
  ['069', 'US', 'Stati Uniti'],
  ['031', 'GB', 'Regno Unito'],
  ['071', 'CH', 'Svizzera'],
  ['013', 'CA', 'Canada'],
  ['008', 'AT', 'Austria'],
];
const BANKS = `First Bank of Ellerdale ELRDUS33, Ellerdale Savings ELSVUS44, Harrowmere Bank HRWMGB2L,
Harrowmere Building Society HRWSGB21, Bank Oberthalwil OBTWCH22, Sparkasse Oberthalwil OBTSCH2S,
Bank of Pine Narrows PNRWCAT1, Bankhaus Lindenau LNDUATWW`;

const order = ({ id, amount, currency, country, to, iban, bic, city, reason, day }) => ({
  id,
  bozza: null,
  contoAddebito: mainAccount.rapporto.id,
  contoAddebitoIban: mainAccount.rapporto.iban,
  importo: amount,
  divisa: currency,
  codicePaese: country,
  nomeBeneficiario: to,
  ibanBeneficiario: iban,
  localita: city,
  indirizzo: null,
  causale: reason,
  condivisione: [],
  circuitoSepa: false,
  tipoAddebito: 'SHA',
  datiEsecuzioneBonifico: { bic },
  ...(day && {
    statoDisposizione: 'INVIATO',
    cambioValuta: RATES[currency],
    inviato: { divisa: currency, importo: amount, intestazione: to, dataDisposizione: `@${day}T00:00` },
  }),
});

const charge = (descrizione, importo) => ({ descrizione, divisa: 'EUR', importo });
const valueDate = (descrizione, day) => ({ descrizione, valuta: `@${day}T00:00` });

/** Response to the check of an order. The demo overwrites it with the request's fields, and fills in placeholders. */
const checked = (rate) => ({
  id: 731081,
  statoDisposizione: 'NON_AUTORIZZATO',
  cambioValuta: rate,
  inviato: { divisa: '{divisa}', importo: '{importo}', intestazione: '{nomeBeneficiario}' },
  spese: [charge('Spese di invio', 4.5)],
  commissioni: [charge('Commissioni di servizio', 6)],
  valutaAddebito: [valueDate('Valuta di addebito', '+0b')],
  valutaAccredito: [valueDate('Valuta di accredito', '+2b')],
});

const perCurrency = (name, answer) =>
  Object.fromEntries(Object.entries(RATES).map(([code, rate]) => [`${name}-${code}`, answer(rate, code)]));

export default {
  'bonifico-estero-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    parametri: {
      'DEFAULT.BONIFICOESTERO.SALDODISPONIBILE': true,
      'DEFAULT.BONIFICOESTERO.TIPOSPESE': ['SHA', 'OUR', 'BEN'],
      'DEFAULT.BONIFICOESTERO.TIPO_ELABORAZIONE': 'ON',
      'BONIFICOESTERO.PAESI_CON_INDIRIZZO': ['069', '013'],
      'BONIFICOESTERO.NUMBONIFICI_AUTORIZZATI': 10,
      'BONIFICOESTERO.NUMBOZZE': 10,
    },
    divise: Object.entries(CURRENCIES).map(([codice, descrizione]) => ({ codice, descrizione })),
    paesiDestinazione: COUNTRIES.map(([codice, iso, descrizione]) => ({ codice, iso, descrizione })),
  },
  'bonifico-estero-bozze': [],
  'bonifico-estero-inviati': [
    order({
      id: 61,
      amount: 240,
      currency: 'GBP',
      country: '031',
      to: 'Harrowmere Language School',
      iban: '40127765430981',
      bic: 'HRWMGB2L',
      city: 'Harrowmere',
      reason: 'Summer course',
      day: '-33b',
    }),
  ],
  'bonifico-estero-bic': {
    tabellaSportelli: BANKS.split(/,\s+/).map((bank) => ({
      denominazioneBreveBanca: bank.slice(0, -9),
      codiceBic: bank.slice(-8),
    })),
  },
  ...perCurrency('bonifico-estero-divisa', (cambio, codice) => ({ codice, cambio })),
  ...perCurrency('bonifico-estero-controllo', checked),
  'bonifico-estero-autorizza': authorised({
    statoDisposizione: 'INVIATO',
    datiEsecuzioneBonifico: { riferimentoOperazione: '07731{id}' },
  }),
};
