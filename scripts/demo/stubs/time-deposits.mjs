import { accounts, mainAccount, usable } from '../life/customer.mjs';

/** Price lists by code. `scaglioni`: upper limit (0 for none) and interest rate of each tier. */
const PRICE_LISTS = {
  TD12: {
    descrizione: 'Vincolo 12 mesi',
    durata: 12,
    importoMinimo: 1000,
    importoMassimo: 999999999.99,
    importoMultiplo: 0,
    tipoInteressi: 'P',
    scaglioni: [
      [10000, 1],
      [50000, 1.5],
      [0, 1.8],
    ],
  },
  TD24C: {
    descrizione: 'Cedola 24 mesi',
    durata: 24,
    importoMinimo: 500,
    importoMassimo: 100000,
    importoMultiplo: 500,
    tipoInteressi: 'C',
    scaglioni: [
      [2000, 1.6],
      [5000, 1.9],
      [0, 2.2],
    ],
  },
};
const EARLY_RATE = 0.5;
const DAYS = 365;

const days = (number) => `@${number < 0 ? '' : '+'}${number}d`;
const fee = { commissione: 0, tipoCommissioni: 'F', penale: 0, tassoPenale: EARLY_RATE, tipoPenale: 'T' };

/** A time deposit as the server returns it, opened `age` days ago. */
function deposit(number, code, age, importo, tassoOperazione, interessi, more) {
  const { descrizione, durata, tipoInteressi } = PRICE_LISTS[code];
  return {
    id: number,
    numeroOperazione: number,
    contoAddebito: mainAccount.rapporto.id,
    statoOperazione: 'A',
    descrizione,
    listino: descrizione,
    durata,
    importo,
    tassoOperazione,
    interessi,
    tipoInteressi,
    dataDecorrenza: days(-age),
    dataScadenza: days((durata / 12) * DAYS - age),
    isRevocabile: true,
    inviato: { dataDisposizione: days(-age), importo },
    ...fee,
    ...more,
  };
}

/** Parameters that exist separately for the second product end in "CAT". */
const parameters = (cat) => ({
  [`DEFAULT.TIMEDEPOSITACQUISTO${cat}_SALDO_DISPONIBILE`]: true,
  [`TIMEDEPOSITIACQUISTO${cat}.CHECK_VINCOLO`]: true,
  [`TIMEDEPOSITINFO${cat}.LOG`]: true,
  [`TIMEDEPOSIT${cat}.PIANOCEDOLE`]: true,
  [`TIMEDEPOSITACQUISTO${cat}.NASCONDI_PENALE`]: false,
  [`TIMEDEPOSITACQUISTO${cat}.BLOCCA_ESTINZIONE_ANT`]: false,
  [`TIMEDEPOSITINFO${cat}_STAMPADETTAGLIO`]: true,
  [`TIMEDEPOSITINFO${cat}_STATI_FILTRO`]: ['A', 'E', 'S'],
  [`DEFAULT.TIMEDEPOSITINFO${cat.slice(0, 2)}.DATA_INIZIALE_DECORRENZA`]: days(-3 * DAYS),
  [`DEFAULT.TIMEDEPOSITINFO${cat.slice(0, 2)}.DATA_FINALE_DECORRENZA`]: days(0),
});

const rapporti = usable(accounts.filter(({ rapporto }) => !rapporto.isEstero));
/** The server always sends five tiers, unused ones as 0. */
const tiers = (name, values) =>
  Object.fromEntries([0, 1, 2, 3, 4].map((index) => [`${name}${index + 1}`, values[index] ?? 0]));

export default {
  'timedeposit-parametri': {
    rapportiAcquisto: rapporti,
    rapportiInfo: rapporti,
    parametri: { ...parameters(''), ...parameters('CAT') },
  },
  'timedeposit-listini': Object.entries(PRICE_LISTS).map(([codiceListino, list]) => ({
    codiceListino,
    descrizione: list.descrizione,
    durataOperazione: list.durata,
    tipoOperazione: 'M',
    dataDecorrenza: days(0),
    dataScadenza: days((list.durata / 12) * DAYS),
    importoMinimo: list.importoMinimo,
    importoMassimo: list.importoMassimo,
    importoMultiplo: list.importoMultiplo,
    rangeImporti: tiers(
      'importo',
      list.scaglioni.map(([upTo]) => upTo),
    ),
    rangeTassi: {
      ...tiers(
        'tasso',
        list.scaglioni.map(([, rate]) => rate),
      ),
      tasso6: 0,
    },
    commissione: { importo: 0 },
    penale: { tasso: EARLY_RATE },
  })),
  ...Object.fromEntries(
    Object.entries(PRICE_LISTS).map(([code, { descrizione, durata, tipoInteressi, scaglioni }]) => [
      `timedeposit-simula-apertura-${code}`,
      {
        id: 731401,
        statoOperazione: 'A',
        descrizione,
        durata,
        tipoInteressi,
        scaglioni,
        dataDecorrenza: days(0),
        dataScadenza: days((durata / 12) * DAYS),
        isRevocabile: true,
        ...fee,
      },
    ]),
  ),
  'timedeposit-bozze': [
    {
      id: 731391,
      bozza: { dataUltimaModifica: '@-4dT20:40' },
      codiceRapporto: mainAccount.rapporto.id,
      listino: 'TD12',
      importo: 1500,
      condivisione: [],
    },
  ],
  'timedeposit-lista': [
    deposit(731318, 'TD24C', 290, 5000, 1.9, 140.6),
    // With this promotional rate the customer can't close the deposit early.
    deposit(731267, 'TD12', 120, 3000, 1.75, 38.85, { isRevocabile: false }),
    deposit(731104, 'TD12', 402, 2000, 1, 14.8, { statoOperazione: 'S', isRevocabile: false }),
  ],
  'timedepositcat-lista': [deposit(731355, 'TD12', 61, 1000, 1, 7.4)],
};
