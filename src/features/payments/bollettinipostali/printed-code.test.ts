import { readCode } from './printed-code';

const code = (amount: string, type = '896') => `18001704417230264418120000104477311${amount}3${type}`;
const printed = {
  numeroBollettino: '001704417230264418',
  ccAccredito: '000010447731',
  importo: 1234.56,
  tipoDocumento: '896',
};

it.each([
  ['all fields', code('00000123456'), printed],
  ['extra characters', code('00000123456') + '99', printed],
  ['no amount', code('00000000000', '674'), { ...printed, importo: null, tipoDocumento: '674' }],
  ['a misread amount', code('0000012E456'), { ...printed, importo: null }],
  ['too few characters', code('00000123456').slice(1), null],
])('reads a printed code with %s', (_, text, expected) => {
  expect(readCode(text)).toEqual(expected);
});
