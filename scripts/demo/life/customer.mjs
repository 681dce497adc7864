import { iban } from './iban.mjs';

/** Who logs in to the demo. Nothing here belongs to anybody: no such bank, number or tax code is assigned. */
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

/** `closing` is today's accounting balance, `pending` what is not booked yet, `months` how the months ended. */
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
      iban: iban(BANK, BRANCH, number),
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

/** The account that the customer pays from comes second: screens put it first by themselves. */
export const accounts = [
  account(106000031187, {
    alias: 'Casa',
    holder: `${HOLDER} E SORDELLI MATTEO`,
    others: ['SORDELLI MATTEO'],
    closing: 3412.55,
    months: [3290.1, 3517.42, 2986.7, 3104.25, 2871.9],
  }),
  account(106000029863, {
    isDefault: true,
    closing: 6230.47,
    pending: -43.02,
    credit: 1000,
    months: [5871.12, 5204.66, 5612.08, 4390.35, 4127.9],
  }),
  account(106000034402, {
    closing: -212.18,
    months: [148.3, 96.05, -35.4, 410.75, 386.2],
  }),
  account(106000052914, {
    currency: 'USD',
    closing: 2150,
    months: [2150, 1900, 1900, 1650, 1650],
  }),
];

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

/** As the parameters of an operation list the accounts that it may use. */
export const usable = (list = accounts) => list.map((one) => ({ rapporto: one.rapporto, saldo: saldo(one) }));
