import { dossiers, holdings } from '../life/holdings.mjs';

const total = (list, field = 'value') =>
  list.reduce((sum, one) => sum + Math.round(one[field] * 100), 0) / 100;
const text = (figure) => String(figure);
const money = (amount) => amount.toFixed(2);

const position = ({ desc, codiceIsin, mercato, codice, quantity, price, paid, value }) => ({
  descrizioneTitolo: desc,
  codiceIsin,
  mercato: mercato ?? '',
  codice,
  divisoEmissione: 'EUR',
  quantita: text(quantity),
  prezzo: text(price),
  prezzoFiscale: text(paid),
  controvaloreEuro: money(value),
  visualizzaSchedaTitolo: 'true',
  visualizzaPdfKiid: 'true',
});

/** The customer's securities of one class, by dossier. */
const classIn = (kind) =>
  dossiers.flatMap(({ iban, holder, holdings }) => {
    const own = holdings.filter((one) => one.kind === kind);
    return own.length
      ? {
          codice: iban,
          intestazione: holder,
          totaleControvalore: money(total(own)),
          totaleMinusPlus: money(total(own, 'gain')),
          titoli: own.map(({ desc, codiceIsin, quantity, price, paid, value, gain }) => ({
            intestazione: desc,
            controvalore: money(value),
            percentuale: text(Math.round((10000 * value) / total(own)) / 100),
            codiceIsin,
            przMedio: text(paid),
            przValQuota: text(price),
            minusPlus: money(gain),
            tasso: text(Math.round(10000 * (price / paid - 1)) / 100),
            qtaQuote: text(quantity),
            divisa: 'EUR',
          })),
        }
      : [];
  });

const held = (name) => holdings.find(({ desc }) => desc === name);

/** Securities orders: dossier, days ago, name, buy (A) or sell (V), quantity, limit and state. */
const ORDERS = [
  [41701, 2, 'Kastrel', 'A', 20, 11.2, 'IN'],
  [41701, 23, 'Lumora Energia', 'A', 100, null, 'ET'],
  [41701, 61, 'Lumora Energia', 'V', 50, 7.4, 'NE'],
  [41702, 35, 'Trenovia Ferrovie', 'A', 100, 9.15, 'ET'],
].map(([dossier, days, name, segno, quantity, limit, stato], index) => {
  const { codiceIsin, price } = held(name);
  const isDone = stato === 'ET';
  const value = money(quantity * (limit ?? price));
  return {
    dossier,
    idOrdine: 88104170 + index,
    data: `@-${days}dT10:${20 + index}`,
    dataScadenza: `@-${days - (isDone ? 0 : 2)}d`,
    descTitolo: name,
    codiceIsin,
    mercato: 'MTA',
    segno,
    quantita: text(quantity),
    quantitaEseguita: text(isDone ? quantity : 0),
    prezzoLimitato: text(!!limit),
    prezzoLimite: limit && text(limit),
    prezzoMedioEsecuzione: isDone ? text(limit ?? price) : null,
    controvaloreTotale: value,
    controvaloreTotaleDivisa: value,
    divisa: 'EUR',
    commissioniTotali: isDone ? '7.50' : null,
    stato,
    revocabile: text(stato === 'IN'),
  };
});

const CONTINUOUS = {
  esecuzione: ['NEG', 'PRE', 'PCH'],
  esecuzioneDefault: 'NEG',
  prezzo: ['ECO', 'ERP'],
  prezzoDefault: 'ECO',
  quantita: ['', 'TON', 'EOC'],
  validita: ['VSC', 'VSD'],
  validitaDefault: 'VSC',
  validitaDataScadenza: 'VSD',
  validitaDataScadenzaDefault: '@+0d',
};

export default {
  rapporti: dossiers.map(({ id, code, holder, predefinito }) => ({
    'kastrel.hb.ws.rapporti.rapporto': {
      idRapporto: id,
      codiceTitoli: code,
      codiceTitoliCompleto: code.replaceAll('-', '/'),
      intestazione: holder,
      predefinito,
    },
  })),
  dossier: dossiers.map(({ id, holdings }) => ({ id, saldiTitoli: holdings.map(position) })),
  portfolio: {
    'kastrel.hb.ws.trading2.portafoglioTitoli': {
      totale: money(total(holdings)),
      raggruppamenti: ['AZIONI', 'FONDI', 'OBBLIGAZIONI_PCT', 'DERIVATI'].map((nome) => ({
        nome,
        totaleControvalore: money(total(holdings.filter(({ kind }) => kind === nome))),
        rapporti: classIn(nome),
      })),
    },
  },
  ordini: ORDERS,
  'scheda-titolo': {
    'kastrel.hb.ws.schedatitolo.schedaTitoloParametri': { attiva: 'true', mercati: ['MTA'] },
  },
  // The demo adds the share's own data from the markets.
  'ordine-parametri-isin': {
    mercato: 'MTA',
    mercatiSelezione: 'true',
    mercati: [
      { codiceMercato: 'MTA', lottoMinimo: '1', lottoSuccessivo: '1' },
      { codiceMercato: 'FUO', lottoMinimo: '100', lottoSuccessivo: '50' },
    ],
    divisa: 'EUR',
  },
  // Advanced parameters by market.
  'ordine-parametri-avanzati-isin': {
    MTA: CONTINUOUS,
    FUO: { ...CONTINUOUS, esecuzione: 'CTP', esecuzioneDefault: 'CTP', validitaDefault: 'VSD' },
  },
  // Confirmations that an order requires. An order for the bank's own share also requires those in `all`.
  'ordine-richieste-id': {
    richiestaCostiMifid2: 'true',
    visualizzaSchedaTitolo: 'true',
    visualizzaPdfKiid: 'true',
    costiMifid2: {
      tabelle: [
        {
          nome: 'Costi dell’ordine',
          colonne: ['Commissione', 'Spese', 'Imposta di bollo'],
          righe: { valori: ['7,50 €', '1,00 €', '0,00 €'] },
        },
        {
          nome: 'Costi in un anno',
          colonne: ['Custodia', 'Gestione del dossier'],
          righe: { valori: ['0,00 €', '10,00 €'] },
        },
      ],
    },
    all: {
      richiestaAdeguatoAppropriato: 'true',
      codiceAdeguatoAppropriato: '3',
      richiestaConflittoInteressi: 'true',
      codiceConflittoInteressi: 'A',
      richiestaSchedaTitolo: 'true',
      richiestaPdfKiid: 'true',
      richiestaPattiChiari: 'true',
      urlPattiChiari: 'https://www.kastrel.example/it/patti-chiari.pdf',
      richiestaInformativaPG: 'true',
      informativaPG:
        'Il titolo è adatto a chi conosce le azioni e accetta di perdere una parte del capitale.',
    },
  },
};
