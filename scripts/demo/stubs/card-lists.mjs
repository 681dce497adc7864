import { accounts, cardAccount, cards, mainAccount, saldo } from '../life/customer.mjs';
import { movementsOf } from '../life/movements.mjs';

/** The older services wrap each record in an object, under the name of its type. */
const wrapped = (type, record) => ({ [`kastrel.hb.ws.${type}`]: record });
const amount = (value) => value.toFixed(2);
const masked = (pan) => `${pan.slice(0, 4)} **** **** ${pan.slice(-4)}`;

const legacyAccount = (account) =>
  wrapped('rapporti.rapporto', {
    idRapporto: account.rapporto.id,
    codiceIban: account.rapporto.iban,
    filialeConto: account.rapporto.numeroConto.replace('/', '-'),
    intestazione: account.rapporto.intestazione,
    alias: account.rapporto.alias,
    predefinito: account === mainAccount,
    saldo: saldo(account).saldoDisponibile,
  });
/** Accounts from which the customer can top up cards. */
const payers = accounts.slice(0, 2).map(legacyAccount);

/** Card payments: days ago, amount, merchant, and the state after ":" if refused. */
const PURCHASES = `
 2  12.60 Caffè Molo Alto
 6  48.90 Osteria Molo Alto
 8 210.00 Elettronica Varesco : Non autorizzata
16  64.50 Albergo Pian dei Larici
24  26.00 Museo delle Maree
39  72.30 Funivie Rocca Bassa
52  58.75 Treni Velari`
  .trim()
  .split('\n')
  .map((line) => {
    const [, days, price, merchant, refusal] = /^\s*(\d+)\s+(\S+)\s+(.+?)(?: : (.+))?$/.exec(line);
    return { days: Number(days), price, merchant, refusal };
  });

const informativa = [
  ...PURCHASES.filter(({ refusal }) => !refusal).map(({ days, price, merchant }) => ({
    days,
    esercenteDesc: merchant,
    importo: price,
    dareAvere: 'false',
    tranzactionType: 'Pagamento',
  })),
  ...movementsOf(cardAccount).map(({ totale, descrizione, life }) => ({
    days: life.days,
    esercenteDesc: descrizione,
    importo: amount(totale),
    dareAvere: 'true',
    tranzactionType: 'Ricarica',
  })),
]
  .sort((a, b) => a.days - b.days)
  .map(({ days, ...movement }) => ({
    date: `@-${days}dT12:30`,
    ...movement,
    stateMovimento: days > 3 ? 'Contabilizzato' : 'Autorizzato',
  }));

const authorisations = PURCHASES.map(({ days, price, merchant, refusal }) => ({
  data: `@-${days}dT12:30`,
  esercente: merchant,
  dare: price,
  stato: refusal ?? 'Autorizzata',
  transazione: 'Pagamento',
}));
const authorised = (list) =>
  wrapped('cartacontoautorizzazioni.cartaContoAutorizzazioni', { autorizzazioni: list });

/** Month-end balances of the card with an IBAN, newest last. */
const BALANCES = [212.4, 168.9, 305.15, 91.2, 46.75, 420, 388.1, 133.6, 75.25, 87.4, 141.05, 127.8];
const months = BALANCES.map((_, index) => BALANCES.length - index);

/** Top-ups: days ago and amount. They are older than the account statements, which therefore needn't list them. */
const TOP_UPS = {
  account: [
    [74, 80],
    [121, 150],
  ],
  norvel: [
    [66, 40],
    [98, 40],
    [159, 25],
  ],
  velmo: [
    [63, 100],
    [133, 60],
  ],
};
const FEE = 1;

const topUp =
  (pan) =>
  ([days, value]) => ({
    dataRicarica: `@-${days}dT10:15`,
    numeroCarta: pan,
    rapporto: mainAccount.rapporto.iban,
    importoOperazione: amount(value),
    importoCommissioni: amount(FEE),
    importoTotale: amount(value + FEE),
    stato: 'ESEGUITA',
    divisa: 'EUR',
  });

const velmoTopUp = ([days, value]) => ({
  dataAutorizzazione: `@-${days}dT10:15`,
  pan: cards.velmo.numeroCarta,
  esito: 'Eseguita',
  importo: amount(value),
  commissioneOperazione: amount(FEE),
  commissioneServizio: amount(0),
  totaleAddebito: amount(value + FEE),
  divisa: 'EUR',
});

/** Movements of the Velmo card: days ago, amount and text. */
const VELMO = [
  [4, -23.8, 'Vidora Giochi'],
  [11, -14.5, 'Libreria del Faro Vecchio'],
  [27, -36, 'Teatro Aurelis'],
  [63, 100, 'Ricarica'],
  [70, -18.9, 'Cartoleria Passolento'],
];

export default {
  'cartaconto-rapporti': [legacyAccount(cardAccount)],
  'cartaconto-informativa': wrapped('informativa.cartaContoInformativa', {
    saldoDisponibile: amount(cardAccount.closing),
    listCartaConto: informativa,
  }),
  'cartacontoestrattoconto-get-carte': [wrapped('cartaconto.carta', cards.account)],
  'cartacontoestrattoconto-get-dati': wrapped('cartacontoestrattoconto.cartaContoEstrattoConto', {
    comunicazioni: [...months].reverse().map((ago) => ({
      data: `@-${ago}MT00:00`,
      idDocumento: `417001-${ago}`,
      presaVisione: String(ago > 1),
    })),
    saldi: months.map((ago, index) => ({ data: `@-${ago}MT00:00`, importo: amount(BALANCES[index]) })),
  }),
  'cartacontoautorizzazioni-ricercaParametri': wrapped(
    'cartacontoautorizzazioni.cartaContoAutorizzazioniRicercaParametri',
    {
      carte: [cards.account],
      dataIniziale: '@-30dT00:00',
      dataFinale: '@+0dT00:00',
      stati: ['TUTTI', 'AUTORIZZATI', 'NON_AUTORIZZATI'],
      defaultStato: 'TUTTI',
      defaultIdCarta: cards.account.idCarta,
    },
  ),
  'cartacontoautorizzazioni-TUTTI': authorised(authorisations),
  'cartacontoautorizzazioni-AUTORIZZATI': authorised(
    authorisations.filter(({ stato }) => stato === 'Autorizzata'),
  ),
  'cartacontoautorizzazioni-NON_AUTORIZZATI': authorised(
    authorisations.filter(({ stato }) => stato !== 'Autorizzata'),
  ),
  'cartaconto-ricarica-rapporti': payers,
  'norvel-rapporti': payers,
  'cartaricaricabile-rapporti': payers,
  'cartaconto-ricariche': TOP_UPS.account
    .map(topUp(cards.account.pan))
    .map((one) => wrapped('cartacontoricarica.cartaContoRicarica', one)),
  'norvel-ricariche': TOP_UPS.norvel
    .map(topUp(masked(cards.norvel.numeroCarta)))
    .map((one) => wrapped('norvel2ricarica.norvelRicarica', one)),
  'cartaricaricabile-ricariche': TOP_UPS.velmo
    .map(velmoTopUp)
    .map((one) => wrapped('ricaricacarta.ricaricaCarta', one)),
  'cartaricaricabile-nuovo': [wrapped('carte.carta', cards.velmo)],
  'cartaricaricabile-movimenti': wrapped('carte.saldoMovimentiCarta', {
    saldoValuta: { importo: '96.40', divisa: 'EUR' },
    saldoContabile: { importo: '96.40', divisa: 'EUR' },
    movimenti: VELMO.map(([days, value, descrizione]) => ({
      operazione: { dataOra: `@-${days}dT17:05`, importo: amount(value), divisa: 'EUR' },
      valuta: { dataOra: `@-${days}dT00:00`, importo: amount(value), divisa: 'EUR' },
      descrizione,
    })),
  }),
};
