import { mergeLists } from './merge-lists';

const account = (id: number, iban = `IT${id}`, alias = '') => ({ id, iban, alias });
const asEntries = (values: readonly unknown[]) => values.map((value) => ({ value }));

it.each<[string, unknown[], unknown[], unknown[]]>([
  [
    'another field of an entry that the bank has changed',
    [account(1, 'IT1', 'mine'), account(2)],
    [account(1, 'NEW'), account(2)],
    [account(1, 'NEW', 'mine'), account(2)],
  ],
  [
    'a new entry, while the bank has got one, too',
    [account(1), account(2), account(7)],
    [account(1), account(2), account(3)],
    [account(1), account(2), account(7), account(3)],
  ],
  [
    'an entry that they have removed',
    [account(2)],
    [account(1, 'NEW'), account(2, 'NEW')],
    [account(2, 'NEW')],
  ],
  [
    'an entry that the bank has lost',
    [account(1), account(2, 'IT2', 'mine')],
    [],
    [account(2, 'IT2', 'mine')],
  ],
])("updates a list, but keeps the customer's edits: %s", (_, mine, now, merged) => {
  const before = asEntries([account(1), account(2)]);
  expect(mergeLists(before, asEntries(mine), asEntries(now)).map(({ value }) => value)).toEqual(merged);
});
