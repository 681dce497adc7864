import { Listino, tassoPer } from './price-list';

const listino = (bounds: readonly (number | null)[], rates: readonly number[], more?: object): Listino => ({
  codiceListino: 'TD',
  importoMinimo: 1000,
  importoMassimo: 999999999.99,
  importoMultiplo: 0,
  rangeImporti: Object.fromEntries(bounds.map((bound, index) => [`importo${index + 1}`, bound])),
  rangeTassi: Object.fromEntries(rates.map((rate, index) => [`tasso${index + 1}`, rate])),
  ...more,
});
const open = [10000, 50000, 0, 0, 0];
const closed = [10000, 20000, 30000, 40000, 50000];

it.each<[string, Listino, number | null, number | undefined]>([
  ['at the limit of a tier', listino(open, [1, 1.5, 1.8]), 10000, 1],
  ['a cent above the limit of a tier', listino(open, [1, 1.5, 1.8]), 10000.01, 1.5],
  ['in a tier without a limit', listino(open, [1, 1.5, 1.8]), 60000, 1.8],
  ['above the last limit', listino(closed, [1, 2, 3, 4, 5, 6]), 50000.01, 6],
  ['above the last limit, if there is no rate for it', listino(closed, [1, 2, 3, 4, 5, 0]), 60000, 5],
  [
    'in a tier without a limit, if there is a rate for amounts above the last limit',
    listino(open, [1, 1.5, 1.8, 0, 0, 2]),
    60000,
    2,
  ],
  ['in a tier without a rate', listino(open, [0, 1.5]), 5000, 1.5],
  ['if no tier has a limit', listino([], [1.2]), 5000, 1.2],
  ['below the minimum', listino(open, [1, 1.5], { importoMinimo: 20000 }), 15000, 1],
  ['that is not an allowed multiple', listino(open, [1, 1.5], { importoMultiplo: 0.3 }), 20000.2, 1],
  ['that is an allowed multiple', listino(open, [1, 1.5], { importoMultiplo: 0.3 }), 20000.1, 1.5],
  ['that is not entered yet', listino(open, [1, 1.5]), null, 1],
  ['if there are no rates', listino(open, []), 5000, undefined],
])('finds the rate for an amount %s', (_, list, amount, expected) =>
  expect(tassoPer(list, amount)).toBe(expected),
);
