import { isGoodCode } from './atm-code';

// 23:59:30 in Italy, whatever the time zone of the phone.
const now = new Date('2027-02-28T22:59:30Z');
const code = (bank: string, until: string, hash = 'a'.repeat(32)) => `${bank}T001${until}${hash}`;

it.each([
  ['accepts one that expires in a second', code('07731', '20270228235931'), true],
  ['accepts one that expires the next day', code('07731', '20270301000500'), true],
  ['rejects one that expires now', code('07731', '20270228235930'), false],
  ['rejects an expiry date that does not exist', code('07731', '20270229000500'), false],
  ['rejects an expiry time that cannot be read', code('07731', '2027030100xx00'), false],
  ['rejects the code of another bank', code('03395', '20270301000500'), false],
  ['rejects one with a character missing', code('07731', '20270301000500', 'a'.repeat(31)), false],
  ['rejects one with an extra character', code('07731', '20270301000500', 'a'.repeat(33)), false],
])('the check of an ATM code %s', (_, text, isGood) => {
  expect(isGoodCode(text, '07731', now)).toBe(isGood);
});
