import { depositRows } from './deposit-rows';

it('shows amounts without a sign, also if the bank sends negative numbers', () => {
  const { importo, interessi, commissione } = depositRows('', {
    importo: -3000,
    interessi: -12,
    commissione: -5,
  });
  expect([importo, interessi, commissione].map(({ value }) => value)).toEqual([3000, 12, 5]);
});
