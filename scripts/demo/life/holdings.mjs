import { accounts, mainAccount } from './customer.mjs';
import { instruments, isin } from './instruments.mjs';

/** A share in a dossier, at its current market price. */
function share(desc, quantity, paid) {
  const { codice, mercato, codiceIsin, prezzo } = instruments.find((one) => one.desc === desc);
  return { desc, kind: 'AZIONI', codice, mercato, codiceIsin, quantity, paid, price: Number(prezzo) };
}

const security = (kind, number, desc, quantity, paid, price) => ({
  desc,
  kind,
  codiceIsin: isin(number),
  quantity,
  paid,
  price,
});

/** Securities in each dossier: number, name, quantity, average purchase price and current price. */
export const dossiers = [
  {
    id: 41701,
    account: mainAccount,
    holdings: [
      security('FONDI', 5300417, 'Fondo Bilanciato Aurea', 500, 13.962, 14.8412),
      share('Lumora Energia', 250, 6.12),
      share('Kastrel', 80, 9.74),
    ],
  },
  {
    id: 41702,
    account: accounts[0],
    holdings: [
      // Bond prices are fractions of the nominal value: 1 means 100 %.
      security('OBBLIGAZIONI_PCT', 5310417, 'Obbligazioni Kastrel 2029', 3000, 0.992, 1),
      share('Trenovia Ferrovie', 100, 9.15),
    ],
  },
].map(({ id, account: { rapporto }, holdings }) => ({
  id,
  iban: rapporto.iban,
  holder: rapporto.intestazione,
  predefinito: rapporto.predefinito,
  /** Branch, account and progressive number. */
  code: [rapporto.filiale, rapporto.numeroConto.split('/')[1], 0].join('-'),
  holdings: holdings.map((one) => ({
    ...one,
    value: cents(one.quantity * one.price),
    gain: cents(one.quantity * (one.price - one.paid)),
  })),
}));

function cents(amount) {
  return Math.round(amount * 100) / 100;
}

export const holdings = dossiers.flatMap((dossier) => dossier.holdings);
