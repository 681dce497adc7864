import { CacheService } from './cache-service';
import { withField } from './with-field';

it.each([null, undefined, {}, { rapporti: null }, '<html></html>'])(
  'a read that is answered by %j fails, and is sent again; an empty list is kept',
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
