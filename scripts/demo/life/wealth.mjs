import { load } from '../load.mjs';
import { accounts, customer } from './customer.mjs';

const { italianIban } = await load('demo/italian-iban');

/** Besides accounts and securities, the customer has a managed portfolio, a life insurance and a mortgage. */
export const mandate = { desc: 'Gestione Equilibrata', code: 'GP/000417-1', paidIn: 12000, value: 12480.35 };
export const policy = { desc: 'Kastrel Vita Serena', id: 417620, number: '00417620', value: 3164.8 };
/** The instalments are debited to the shared household account. */
export const mortgage = { account: accounts[0], granted: 120000, left: 86240.15, rate: 2.15 };

/** Savings book of the customer's daughter. Its movements: days ago, amount, text, channel. */
export const savingsBook = {
  id: 417510,
  iban: italianIban('07731', '01600', '00417510'),
  holder: `SORDELLI ADA (${customer.surname.toUpperCase()} ${customer.name.toUpperCase()})`,
  balance: 1846.2,
  movements: [
    [11, 50, 'Versamento di FERRANDINI LIVIA', 'App'],
    [19, 100, 'Compleanno: i nonni', 'Sportello'],
    [41, 50, 'Versamento di FERRANDINI LIVIA', 'App'],
    [58, -35.9, 'Prelievo: libri di scuola', 'Sportello'],
    [72, 50, 'Versamento di FERRANDINI LIVIA', 'App'],
    [102, 50, 'Versamento di FERRANDINI LIVIA', 'App'],
    [133, 50, 'Versamento di SORDELLI MATTEO', 'App'],
  ],
};
