import { percent, tradnumber, tradnumberwithoutcurrency } from './tradnumber';

it('formats prices, quantities and percentages with the right number of decimals', () => {
  expect([
    tradnumber('1.23456', 'it', 'EUR'),
    tradnumber('2.5', 'it', 'EUR', 3),
    tradnumber('-1234', 'en'),
    tradnumberwithoutcurrency('12.5', 'it'),
    tradnumberwithoutcurrency('12', 'it'),
    tradnumberwithoutcurrency('7.', 'it'),
    tradnumberwithoutcurrency('7.12345', 'de', 4),
    percent(3.456, 'it', 2),
    percent(74.6, 'it'),
    percent(null, 'it', 2),
  ]).toEqual(['1,23456', '2,500', '-1,234.00', '12,5', '12,00', '7', '7,1235', '3,46%', '74,6%', '']);
});
