import { filterRapportiPerLegame } from './linked-accounts';

const account = (id: number, tipoLegame: string, tipoCollegamento: string | null = null) => ({
  id,
  servizio: 1,
  tipoLegame,
  tipoCollegamento,
});
const ACCOUNTS = [
  account(1, 'I', 'PK'),
  account(2, 'D'),
  account(3, 'I', 'k'),
  account(4, 'I'),
  account(5, 'D'),
];

it.each([
  ['all where the bank sets no pattern, also those excluded', null, [{ id: 2 }], [1, 2, 3, 4, 5]],
  ['none by an empty list', [], [], []],
  ['the direct ones, whatever comes behind', ['DXP'], [], [2, 5]],
  ['indirect ones by a letter of either case', ['IXK'], [], [1, 3]],
  ['every indirect one', ['IX*'], [], [1, 3, 4]],
  ['nothing by a pattern of another length', ['DX', 'DXPP'], [], []],
  ['pattern by pattern', ['DX*', 'IXp'], [], [2, 5, 1]],
  ['none that is excluded, however it is written', ['DX*'], [{ id: 2 }, { rapporto: { id: 5 } }], []],
])('finds %s', (_, patterns, excluded, ids) => {
  expect(filterRapportiPerLegame(ACCOUNTS, patterns, excluded).map(({ id }) => id)).toEqual(ids);
});
