import { PagedList } from './paged-list';

/** A list with two items per page. Each request waits until the test responds. */
function shares() {
  const asked: { query: string; page: number; answer: (names: string) => void; fail: () => void }[] = [];
  const list = new PagedList<string, string>(
    (query, page) =>
      new Promise((resolve, reject) =>
        asked.push({
          query,
          page,
          answer: (names) => resolve({ items: [...names], isLast: names.length < 2 }),
          fail: () => reject(new Error('down')),
        }),
      ),
  );
  return { asked, list, state: () => [list.value()?.join(''), list.state(), list.failed()] };
}

const settled = () => new Promise((done) => setTimeout(done));

beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue());

it('loads the pages of a search one at a time', async () => {
  const { asked, list, state } = shares();
  void list.search('energy');
  void list.more();
  expect(asked).toHaveLength(1);
  expect(state()).toEqual([undefined, 'reading', false]);
  asked[0]!.answer('ab');
  await settled();
  expect(state()).toEqual(['ab', 'more', false]);
  void list.more();
  void list.more();
  asked[1]!.answer('c');
  await settled();
  expect(state()).toEqual(['abc', 'complete', false]);
  void list.more();
  expect(asked.map(({ query, page }) => [query, page])).toEqual([
    ['energy', 1],
    ['energy', 2],
  ]);
});

it('keeps the loaded pages when a page fails, and repeats only the failed one', async () => {
  const { asked, list, state } = shares();
  void list.search('');
  asked[0]!.fail();
  await settled();
  expect(state()).toEqual([undefined, 'failed', true]);
  void list.more();
  asked[1]!.answer('ab');
  await settled();
  void list.more();
  asked[2]!.fail();
  await settled();
  expect(state()).toEqual(['ab', 'failed', false]);
  void list.more();
  asked[3]!.answer('c');
  await settled();
  expect(state()).toEqual(['abc', 'complete', false]);
  expect(asked.map(({ page }) => page)).toEqual([1, 1, 2, 2]);
});

it('ignores responses to earlier searches, and their failures', async () => {
  const { asked, list, state } = shares();
  void list.search('first');
  void list.search('second');
  void list.search('third');
  asked[2]!.answer('ab');
  asked[0]!.answer('xy');
  asked[1]!.fail();
  await settled();
  expect(state()).toEqual(['ab', 'more', false]);
});
