import { contact } from '../life/contacts.mjs';
import { accounts, customer, mainAccount, usable } from '../life/customer.mjs';

const inEuro = accounts.filter(({ rapporto }) => !rapporto.isEstero);
const [shared] = inEuro;
const numberOf = (name) => contact(name).telefono[0].numero;

const me = { name: mainAccount.rapporto.intestazione, phone: customer.phone };
const person = (name) => ({ name, phone: numberOf(name) });

/** A negative amount was sent by the customer, a positive one received. */
const payment = ([days, amount, other, reason, state = 'ESEGUITO'], index) => {
  const [from, to] = amount < 0 ? [me, person(other)] : [person(other), me];
  return {
    // Account whose list contains the payment.
    conto: mainAccount.rapporto.iban,
    idPagamento: `BP${719200 - index * 31}`,
    dataEsecuzione: `@-${days}dT20:1${index}`,
    tipoPagamento: amount < 0 ? 'INVIATO' : 'RICEVUTO',
    statoPagamento: state,
    importo: Math.abs(amount),
    causale: reason,
    nominativoMittente: from.name,
    numeroTelefonoMittente: from.phone,
    nominativoBeneficiario: to.name,
    numeroTelefonoBeneficiario: to.phone,
    iban: amount < 0 ? contact(other).iban[0].iban : mainAccount.rapporto.iban,
  };
};
const payments = [
  [3, -15, 'Matteo Sordelli', 'Benzina'],
  [8, 22.5, 'Giulia Contarello', 'Regalo di Ada'],
  [16, -31.4, 'Giulia Contarello', 'Spesa'],
  [27, 10, 'Matteo Sordelli', 'Parcheggio'],
  [41, -60, 'Matteo Sordelli', 'Concerto', 'RIFIUTATO'],
].map(payment);

const order = (amount, name, reason, more) => ({
  contoAddebito: mainAccount.rapporto.id,
  importo: amount,
  causale: reason,
  numeroTelefonoDestinatario: numberOf(name),
  ...more,
});

const linked = [mainAccount, shared].map(({ rapporto }, index) => ({
  idServizio: `P2P-${index + 1}`,
  idStrumento: `0773-${index + 1}`,
  iban: rapporto.iban,
  defaultInvio: !index,
}));

const threshold = (tipoSoglia, sogliaMinima, sogliaMassima, sogliaImpostata) => ({
  tipoSoglia,
  sogliaMinima,
  sogliaMassima,
  sogliaImpostata,
});

export default {
  'jiffy-parametri': {
    rapporti: usable(inEuro),
    parametri: {
      'JIFFY.RUBRICA': JSON.stringify({
        MODO: 'RUBRICA_QVD,RUBRICA_SMARTPHONE',
        PERMETTI_AGGIORNAMENTO_ADESIONE_CIRCUITO: true,
      }),
      'JIFFY.NUMBOZZE': 10,
      'DEFAULT.EBILLING_SALDO_DISPONIBILE': true,
      'JIFFY.DATA_INIZIALE': '@-60d',
      'JIFFY.DATA_FINALE': '@+0d',
      'JIFFY.STEP_MASSIMALI': 10,
      VALORI_PER_STATO_PAGAMENTO: ['TUTTI', 'ESEGUITO', 'RIFIUTATO'],
      VALORI_PER_TIPO_PAGAMENTO: ['TUTTI', 'INVIATO', 'RICEVUTO'],
    },
  },
  'jiffy-verificastatoutente': { idSessioneChiamante: '7731-000417', attivazioneP2P: true },
  'jiffy-listaservizioperativi': { serviziOperativi: linked },
  'jiffy-recupera-impostazioni': {
    rangeSoglie: [
      threshold('SP', 10, 250, 150),
      threshold('G', 10, 500, 300),
      threshold('M', 50, 1500, 1000),
    ],
  },
  'jiffy-controllo': { id: { codiceDisposizione: 731701, funzione: 'JIFFYACCOUNT' } },
  'jiffy-verificacontatti': {
    contatti: ['Matteo Sordelli', 'Giulia Contarello', 'Ada Ferrandini', 'Omar Lazzaretto'].map((name) => ({
      numeroTelefono: numberOf(name),
    })),
  },
  'jiffy-cercatransazioni': { transazioni: payments },
  'jiffy-bozze': [
    order(25, 'Elia Torresendi', 'Biglietti del cinema', {
      id: 5301,
      dataEsecuzione: '@-2dT18:20',
    }),
  ],
  'jiffy-inviati': payments
    .filter(({ tipoPagamento }) => tipoPagamento === 'INVIATO')
    .map(({ importo, causale, dataEsecuzione, nominativoBeneficiario }) =>
      order(importo, nominativoBeneficiario, causale, { dataEsecuzione, statoDisposizione: 'INVIATO' }),
    ),
};
