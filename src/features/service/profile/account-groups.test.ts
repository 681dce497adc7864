import type { Rapporto } from '@/core/session/types';
import { groupAccounts } from './account-groups';

const account = (id: number, servizio: number): Rapporto => ({
  id,
  servizio,
  numeroConto: `0${id}`,
  intestazione: 'LIVIA',
  iban: `IT0${id}`,
  codiceRapportoFormatoBanca: `016${id}`,
});

it('groups the accounts by kind, and gives the IBAN of current accounts alone to others', () => {
  const groups = groupAccounts([account(1, 12), account(2, 1), account(3, 4), account(4, 1)]);
  expect(
    groups.map(({ code, accounts }) => [code, ...accounts.map(({ shared }) => [shared.id, shared.iban])]),
  ).toEqual([
    ['01', [2, 'IT02'], [4, 'IT04']],
    ['04', [3, undefined]],
    ['12', [1, undefined]],
  ]);
});
