import { estraiRapporti, getArrayItemByValue, ordinaArrayPerKey, serverResultToArray } from './lists';

describe('serverResultToArray', () => {
  const item = { wrapper: { id: 1 } };

  it.each<[string, unknown, string | undefined, unknown[]]>([
    ['nothing', null, undefined, []],
    ['an empty text', '', 'wrapper', []],
    ['a single record', item, undefined, [item]],
    ['a single wrapped record', item, 'wrapper', [{ id: 1 }]],
    ['a wrapped list', { wrapper: [1, 2] }, 'wrapper', [1, 2]],
    ['a list of wrapped records', [item, {}, null, { wrapper: 0 }], 'wrapper', [{ id: 1 }]],
  ])('makes a list of %s', (_, data, selector, list) => {
    expect(serverResultToArray(data, selector)).toEqual(list);
  });
});

it('finds an item by a field of the same value and type', () => {
  const list = [{ id: 0, of: { code: 'a' } }, { id: 5, of: null }, { id: null }];
  expect(getArrayItemByValue(list, '', 0)).toBe(list[0]);
  expect(getArrayItemByValue(list, 'of.code', 'a')).toBe(list[0]);
  expect([getArrayItemByValue(list, 'id', '5'), getArrayItemByValue(list, 'id', null)]).toEqual([null, null]);
});

it('puts the default account first and keeps the others in their order', () => {
  const accounts = [{ id: 1 }, { id: 2, predefinito: false }, { id: 3 }, { id: 4, predefinito: true }];
  expect(ordinaArrayPerKey<{ id: number; predefinito?: boolean }>(accounts, 'predefinito')).toEqual([
    accounts[3],
    accounts[0],
    accounts[1],
    accounts[2],
  ]);
});

it('labels accounts by number and alias, or by number and holder', () => {
  const account = { numeroConto: '1234', alias: 'Casa', intestazione: 'Ada Neri' };
  const labels = estraiRapporti([{ rapporto: account }, { rapporto: { ...account, alias: '' } }]);
  expect(labels.map(({ label }) => label)).toEqual(['1234 Casa', '1234 Ada Neri']);
});
