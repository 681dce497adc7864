/*
 * Checks the order of the groups and which account data may be shared.
 */
import type { Rapporto } from '@/core/session/types';
import { groupAccounts } from './account-groups';

/**
 * Each field derives from the id but looks different: account 2 has number 02 and bank format
 * 0162, so the result shows which field was used.
 */
const account = (id: number, servizio: number): Rapporto => ({
  id,
  servizio,
  numeroConto: `0${id}`,
  intestazione: 'LIVIA',
  iban: `IT0${id}`,
  codiceRapportoFormatoBanca: `016${id}`,
});

it("groups accounts by kind, and shares numbers in the bank's format and IBANs of current accounts only", () => {
  const groups = groupAccounts([account(1, 12), account(2, 1), account(3, 4), account(4, 1)]);
  expect(
    groups.map(({ code, accounts }) => [
      code,
      ...accounts.map(({ shared }) => [shared.numeroConto, shared.iban]),
    ]),
  ).toEqual([
    ['01', ['0162', 'IT02'], ['0164', 'IT04']],
    ['04', ['0163', undefined]],
    ['12', ['0161', undefined]],
  ]);
});
