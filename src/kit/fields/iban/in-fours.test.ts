import { inFours } from './in-fours';

it.each([
  ['IT60X0542811101000000123456', 'IT60 X054 2811 1010 0000 0123 456'],
  ['0773 10440004 4405', '0773 1044 0004 4405'],
  [4099104400033386, '4099 1044 0003 3386'],
  ['', ''],
  // Not every account has an IBAN.
  [null, ''],
  [undefined, ''],
])('writes %s as "%s"', (number, written) => expect(inFours(number)).toBe(written));
