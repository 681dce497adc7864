import type { PastPrice } from '../markets/quote';
import { CHART_RANGES, chartPoints, firstDay, latestPrices } from './chart-ranges';

const range = (id: string) => CHART_RANGES.find((one) => one.id === id)!;
const NOW = Date.parse('2024-03-15T12:00:00+01:00');

it.each([
  ['1Ora', ['2024-03-15T11:00:00+01:00', '2024-03-15T11:59:59+01:00']],
  ['4Ore', ['2024-03-15T08:00:00+01:00', '2024-03-15T11:00:00+01:00', '2024-03-15T11:59:59+01:00']],
  [
    '1Giorno',
    [
      '2024-03-14T12:00:00+01:00',
      '2024-03-15T07:59:59+01:00',
      '2024-03-15T08:00:00+01:00',
      '2024-03-15T11:00:00+01:00',
      '2024-03-15T11:59:59+01:00',
    ],
  ],
])('the range %s has the prices from its first moment until just before now', (id, expected) => {
  const times = [
    '2024-03-14T11:59:59+01:00',
    '2024-03-14T12:00:00+01:00',
    '2024-03-15T07:59:59+01:00',
    '2024-03-15T08:00:00+01:00',
    '2024-03-15T11:00:00+01:00',
    '2024-03-15T11:59:59+01:00',
    '2024-03-15T12:00:00+01:00',
    null,
  ];
  const prices = times.map((data): PastPrice => ({ data, valore: '1' }));
  expect(latestPrices(prices, range(id).length, NOW).map(({ data }) => data)).toEqual(expected);
});

it.each([
  ['1Settimana', '2024-03-08'],
  ['1Mese', '2024-02-14'],
  ['1Anno', '2023-03-16'],
])('the range %s begins on %s', (id, expected) => {
  expect(firstDay(range(id), '2024-03-15')).toBe(expected);
});

it.each([
  ['1Ora', '2024-03-15T09:05:00+01:00', '8.35', '09:05', 8.35],
  ['1Giorno', '2024-03-15T08:05:00Z', '-1.5', '09:05', -1.5],
  ['1Mese', '2024-02-14', '1234.5678', '14/02', 1234.5678],
  ['1Anno', '2023-03-16T00:00:00+01:00', '7', '03/2023', 7],
  ['1Ora', '2024-03-15T09:05:00+01:00', '0', undefined, undefined],
  ['1Ora', '2024-03-15T09:05:00+01:00', 'n/d', undefined, undefined],
  ['1Ora', '2024-03-15T09:05:00+01:00', null, undefined, undefined],
])(
  'in the range %s, the price dated %s with the value %s is drawn with the label %s',
  (id, data, valore, label, value) => {
    const points = chartPoints([{ data, valore }], (price) => price.valore, range(id), 'it');
    expect(points).toEqual(label ? [{ label, value }] : []);
  },
);
