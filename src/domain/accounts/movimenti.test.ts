import { Movimento, importoConSegno } from './movimenti';

it.each<[Pick<Movimento, 'totale' | 'segno'>, string]>([
  [{ totale: 12.5, segno: 'D' }, '-12.5'],
  [{ totale: '-7', segno: 'D' }, '-7'],
  [{ totale: '+3', segno: 'A' }, '+3'],
  [{ totale: '-3', segno: 'A' }, '+3'],
  [{ totale: -3 }, '-3'],
  [{ totale: '12345678901234.10', segno: 'A' }, '+12345678901234.10'],
])('the signed amount of %o is %s', (movement, amount) => {
  expect(importoConSegno(movement)).toBe(amount);
});
