import { CacheService } from './cache-service';
import { withField, withList } from './with-field';

it.each([null, undefined, {}, { rapporti: null }, '<html></html>'])(
  'a read with the response %j fails and is sent again, but an empty list is cached',
  async (answer) => {
    const empty = { rapporti: [] };
    const send = vi.fn().mockResolvedValueOnce(answer).mockResolvedValue(empty);
    const cache = new CacheService();
    const read = () => cache.getCached('Orders_getList', () => withField(send(), 'rapporti'));
    await expect(read()).rejects.toThrow('rapporti');
    expect([await read(), await read()]).toEqual([empty, empty]);
    expect(send).toHaveBeenCalledTimes(2);
  },
);

it.each([
  [{ carnet: null }, { carnet: [] }],
  [{ carnet: [1] }, { carnet: [1] }],
  [{ other: 1 }, 'fails'],
  [{}, 'fails'],
  [null, 'fails'],
])('withList reads %j as %j', async (answer, read) => {
  expect(await withList(Promise.resolve(answer), 'carnet').catch(() => 'fails')).toEqual(read);
});
