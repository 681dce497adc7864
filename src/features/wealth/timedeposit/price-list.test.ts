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
  ['on a bound', listino(open, [1, 1.5, 1.8]), 10000, 1],
  ['a cent above it', listino(open, [1, 1.5, 1.8]), 10000.01, 1.5],
  ['in a tier without a bound', listino(open, [1, 1.5, 1.8]), 60000, 1.8],
  ['above the last bound', listino(closed, [1, 2, 3, 4, 5, 6]), 50000.01, 6],
  ['above it, without a rate for that', listino(closed, [1, 2, 3, 4, 5, 0]), 60000, 5],
  ['above all bounds before an open tier', listino(open, [1, 1.5, 1.8, 0, 0, 2]), 60000, 2],
  ['in a tier without a rate', listino(open, [0, 1.5]), 5000, 1.5],
  ['where the bank names no bounds', listino([], [1.2]), 5000, 1.2],
  ['that is too low', listino(open, [1, 1.5], { importoMinimo: 20000 }), 15000, 1],
  ['that is no multiple', listino(open, [1, 1.5], { importoMultiplo: 0.3 }), 20000.2, 1],
  ['that is one', listino(open, [1, 1.5], { importoMultiplo: 0.3 }), 20000.1, 1.5],
  ['not typed yet', listino(open, [1, 1.5]), null, 1],
  ['where there are no rates', listino(open, []), 5000, undefined],
])('an amount %s', (_, list, amount, expected) => expect(tassoPer(list, amount)).toBe(expected));
