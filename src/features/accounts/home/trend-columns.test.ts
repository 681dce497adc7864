import { trendColumns } from './trend-columns';

it.each<[string, Record<string, number>, string]>([
  [
    'the latest six of eight balances, oldest first',
    {
      '2026-12-01': 8,
      '2026-11-01': 7,
      '2026-10-01': -6,
      '2026-09-01': 5,
      '2026-08-01': 4,
      '2026-07-01': 3,
      '2026-06-01': 2,
      '2026-05-01': 1,
    },
    '3 4 5 -6 7 8',
  ],
  ['a single balance if there are no others', { '2026-12-01': 8 }, '8'],
  ['nothing for an account without balances', {}, ''],
])('shows %s', (_, saldo, expected) => {
  expect(
    trendColumns(saldo)
      .map(({ balance }) => balance)
      .join(' '),
  ).toBe(expected);
});
