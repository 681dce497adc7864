import { isGoodCode } from './atm-code';

// 23:59:30 in Italy, whatever the time zone of the phone.
const now = new Date('2027-02-28T22:59:30Z');
const code = (bank: string, until: string, hash = 'a'.repeat(32)) => `${bank}T001${until}${hash}`;

it.each([
  ['its last second', code('07731', '20270228235931'), true],
  ['the next day', code('07731', '20270301000500'), true],
  ['this very moment', code('07731', '20270228235930'), false],
  ['a day that does not exist', code('07731', '20270229000500'), false],
  ['a time that cannot be read', code('07731', '2027030100xx00'), false],
  ['the code of another bank', code('03395', '20270301000500'), false],
  ['one sign less', code('07731', '20270301000500', 'a'.repeat(31)), false],
  ['one sign more', code('07731', '20270301000500', 'a'.repeat(33)), false],
])('judges a machine by its code: %s', (_, text, isGood) => {
  expect(isGoodCode(text, '07731', now)).toBe(isGood);
});
