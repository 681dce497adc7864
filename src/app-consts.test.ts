import { readdirSync } from 'node:fs';
import { appConsts } from './app-consts';

it('has the icons of all categories for the customers of each bank', () => {
  const { ABI, BRAND, abiCollegati } = appConsts.ENV;
  const icons = (abi: string) => readdirSync(`src/assets/banche/${abi}/${BRAND}/images/widgets-icons`).sort();
  expect(icons(ABI)).toContain('spese_non_categorizzate.svg');
  expect(abiCollegati.map((bank) => icons(bank.ABI))).toEqual(abiCollegati.map(() => icons(ABI)));
});
