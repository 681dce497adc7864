import { TestBed } from '@angular/core/testing';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { LegacyReads } from './legacy-reads';

const one = { card: { pan: '1' } };

it.each<[string, unknown, object | undefined]>([
  ['two records', [one, { card: { pan: '2' } }], [{ pan: '1' }, { pan: '2' }]],
  ['a single record', one, [{ pan: '1' }]],
  ['an empty response', null, []],
  ['an empty list', [], []],
  ['an empty record', {}, []],
  ['a list that is null', { card: null }, []],
  ['another record', { esito: 'KO' }, undefined],
  ['a list of other records', [{ esito: 'KO' }], undefined],
  ['a plain text', 'service not available', undefined],
])('reads the right list from %s, or rejects without caching the failure', async (_, answer, list) => {
  const doGet = vi.fn(async () => answer);
  TestBed.configureTestingModule({
    providers: [
      { provide: BaseApi, useValue: { doGet } },
      { provide: Endpoint, useValue: { getCurrentEndpoint: () => ({ tradingUrl: '' }) } },
    ],
  });
  const read = () =>
    TestBed.inject(LegacyReads)
      .list('Cards_getList', '/cards', 'card')
      .catch(() => undefined);
  expect(await read()).toEqual(list);
  expect(await read()).toEqual(list);
  if (!list) expect(doGet).toHaveBeenCalledTimes(2);
});
