import { fromCents, parseAmount, readAmount, toCents } from './money';

it.each<[string, number | null]>([
  ['1234', 1234],
  [' 1234,5 ', 1234.5],
  ['1234.5', 1234.5],
  ['0,05', 0.05],
  ['1.234,56', 1234.56],
  ['1,234.56', 1234.56],
  ['1.234.567', 1234567],
  ['12.345.678,9', 12345678.9],
  // Ambiguous: a thousand and more, or a digit too many after the decimal sign.
  ['1.234', null],
  ['1,234', null],
  ['1.234.56', null],
  ['12.34,56', null],
  ['1,2345', null],
  ['12,', null],
  [',5', null],
  ['-5', null],
  ['1e3', null],
  ['12 euro', null],
  ['', null],
])('reads the typed amount "%s" as %s', (text, amount) => expect(parseAmount(text)).toBe(amount));

it.each([
  [12.5, 12.5],
  [0, 0],
  ['1250.00', 1250],
  ['-9.99', -9.99],
  ['1.250,00', 1250],
  // Services write numbers with a decimal point.
  ['37.500', 37.5],
  ['1,250', null],
  ['12 euro', null],
  [NaN, null],
  [' ', null],
  [null, null],
  [undefined, null],
])('reads the amount %s of an order as %s', (text, amount) => expect(readAmount(text)).toBe(amount));

it.each([
  [0.1 + 0.2, 30],
  [4.35, 435],
  [1.005, 101],
  [-1.005, -101],
  ['1234.5', 123450],
  [90071992547.41, 9007199254741],
])('converts %s to %i cents', (amount, cents) => {
  expect(toCents(amount)).toBe(cents);
  expect(toCents(fromCents(cents))).toBe(cents);
});
