import { load } from '../load.mjs';

const { italianIban } = await load('demo/italian-iban');

/** The demo's customer. All of it is invented: no such bank, phone number or tax code is assigned. */
export const customer = {
  userCode: '0773104417',
  ndg: '000417',
  contract: '0160000417',
  alias: 'LIVIAF',
  name: 'Livia',
  surname: 'Ferrandini',
  email: 'livia.ferrandini@example.com',
  phone: '3004417230',
  taxCode: 'FRRLVI86D52X731W',
};

const BANK = '07731';
const BRANCH = '01600';
const HOLDER = 'FERRANDINI LIVIA';

/**
 * `closing` is the current accounting balance, `pending` the amount not booked yet, and `months` the month-end
 * balances before the account's first movement, newest first.
 */
function account(id, { alias = null, holder = HOLDER, others = null, currency = 'EUR', ...balance }) {
  const number = String(id).slice(-8);
  return {
    credit: 0,
    pending: 0,
    ...balance,
    rapporto: {
      id,
      predefinito: balance.isDefault ?? false,
      alias,
      intestazione: holder,
      servizio: 1,
      isEstero: currency !== 'EUR',
      filiale: BRANCH,
      numeroConto: `${BRANCH}/${number}`,
      iban: italianIban(BANK, BRANCH, number),
      bic: 'KSTXIT2VXXX',
      cab: BRANCH,
      codiceFiscale: customer.taxCode,
      divisa: currency,
      stato: 'ATTIVO',
      cointestatari: others,
      codiceRapportoFormattatoPerTipo: `C/C ${BRANCH}/${number}: ${holder}`,
      codiceRapportoFormatoBanca: `${BRANCH}${number}`,
    },
  };
}

/** The default account isn't the first one, so that the demo shows whether screens put it first. */
export const accounts = [
  account(106000031187, {
    alias: 'Casa',
    holder: `${HOLDER} E SORDELLI MATTEO`,
    others: ['SORDELLI MATTEO'],
    closing: 3412.55,
    months: [3286.7, 3104.25, 2871.9],
  }),
  account(106000029863, {
    isDefault: true,
    closing: 6230.47,
    pending: -43.02,
    credit: 1000,
    months: [4612.08, 4390.35, 4127.9],
  }),
  account(106000034402, {
    closing: -212.18,
    months: [196.05, 410.75, 386.2],
  }),
  account(106000052914, {
    currency: 'USD',
    closing: 2150,
    months: [1900, 1650, 1650],
  }),
];

/** The customer's card with an IBAN. The bank doesn't list it among the accounts, and it has its own screens. */
export const cardAccount = account(106000071145, { alias: 'Carta viaggi', closing: 184.35 });

/** The customer's prepaid cards; `account` is the one with an IBAN above. No real card number begins with 0773. */
export const cards = {
  account: { idCarta: '417001', pan: '0773 **** **** 1145' },
  norvel: { numeroCarta: '0773104400022264' },
  velmo: {
    idCarta: '4173386',
    ndg: customer.ndg,
    numeroCarta: '0773104400033386',
    scadenzaCarta: '@+30MT00:00',
  },
};

export const mainAccount = accounts.find(({ isDefault }) => isDefault);
export const USD_RATE = 1.1169;

const cents = (amount) => Math.round(amount * 100) / 100;

export const saldo = ({ rapporto, closing, pending, credit }) => ({
  divisa: rapporto.divisa,
  saldoContabile: closing,
  saldoDisponibile: cents(closing + pending + credit),
  operazioniNonContabilizzate: pending,
  fido: credit,
  ...(rapporto.isEstero && { cambio: USD_RATE }),
});

/** Accounts with balances, as listed in the parameters of an operation that may use them. */
export const usable = (list = accounts) => list.map((one) => ({ rapporto: one.rapporto, saldo: saldo(one) }));
