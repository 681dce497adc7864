import { dialString } from './dial-string';

const tones = (isOn: boolean, second = ';') => ({
  VisualizzaScannerSecureCall: isOn,
  secureCallSeparatore1: ';',
  secureCallSeparatore2: second,
});
const info = { numeroDaChiamare: '800123456', otp: '4711', codiceApplicativo: 12345 };

it.each([
  ['the number alone', info, tones(false), '800123456'],
  ['the codes as tones', info, tones(true, ','), '800123456;4711,12345'],
  ['one code', { ...info, codiceApplicativo: undefined }, tones(true), '800123456;4711'],
])('dials %s', (_, codes, settings, dialled) => {
  expect(dialString(codes, settings)).toBe(dialled);
});
