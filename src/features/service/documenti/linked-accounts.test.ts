/*
 * Runs filterRapportiPerLegame on five sample accounts with different patterns and exclusions, and
 * compares the resulting ids including their order.
 */
import { filterRapportiPerLegame } from './linked-accounts';

const account = (id: number, tipoLegame: string, tipoCollegamento: string | null = null) => ({
  id,
  servizio: 1,
  tipoLegame,
  tipoCollegamento,
});
/**
 * Account 1 has two letters, so "K" and "p" both find it. Account 4 is indirect without a letter,
 * so only "*" reaches it.
 */
const ACCOUNTS = [
  account(1, 'I', 'PK'),
  account(2, 'D'),
  account(3, 'I', 'k'),
  account(4, 'I'),
  account(5, 'D'),
];

// With "DX*" before "IXp", the direct accounts 2 and 5 come ahead of account 1.
it.each([
  ['all accounts, even excluded ones, if the bank sets no patterns', null, [{ id: 2 }], [1, 2, 3, 4, 5]],
  ['no accounts with an empty list of patterns', [], [], []],
  ['direct accounts, whatever follows the "D"', ['DXP'], [], [2, 5]],
  ['indirect accounts by their letter, in upper or lower case', ['IXK'], [], [1, 3]],
  ['all indirect accounts with "*"', ['IX*'], [], [1, 3, 4]],
  ['no accounts with a pattern of the wrong length', ['DX', 'DXPP'], [], []],
  ['accounts in the order of the patterns', ['DX*', 'IXp'], [], [2, 5, 1]],
  [
    'no excluded accounts, in either format of the exclusion',
    ['DX*'],
    [{ id: 2 }, { rapporto: { id: 5 } }],
    [],
  ],
])('finds %s', (_, patterns, excluded, ids) => {
  expect(filterRapportiPerLegame(ACCOUNTS, patterns, excluded).map(({ id }) => id)).toEqual(ids);
});
