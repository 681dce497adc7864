import { spokenCode } from './spoken-code';

it.each([
  ['BONIFICOSEPA', 12345, '012345'],
  ['BONIFICOSEPA', '1234', '1234'],
  ['PAGMAV', 12345, '12345'],
  ['PAGMAV', undefined, ''],
])('shows the second code of %s %s as "%s"', (code, codiceApplicativo, shown) => {
  expect(spokenCode(code, { codiceApplicativo })).toBe(shown);
});
