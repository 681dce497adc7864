import { TestBed } from '@angular/core/testing';
import { SecureStore } from '@/device/secure-store';
import { StorageService } from './storage-service';

class PhoneStore implements SecureStore {
  readonly texts = new Map<string, string>();
  /** Keys that cannot be written. */
  readonly broken = new Set<string>();

  async read(key: string) {
    return this.texts.get(key) ?? null;
  }

  async write(key: string, text: string) {
    if (this.broken.has(key)) {
      throw new Error('full');
    }
    this.texts.set(key, text);
  }

  async remove(key: string) {
    if (!this.texts.delete(key)) {
      throw new Error('nothing there');
    }
  }
}

/** Simulates a start of the app on the same device. */
function start(secure?: SecureStore): StorageService {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: secure ? [{ provide: SecureStore, useValue: secure }] : [],
  });
  return TestBed.inject(StorageService);
}

it.each([undefined, new PhoneStore()])(
  'reads the privacy pages that an earlier version stored as text, with the secure store %o',
  async (secure) => {
    localStorage.clear();
    localStorage.setItem('kastrel_privacy-trasparenza', JSON.stringify('[{"titolo":"Privacy"}]'));
    expect(await start(secure).getItem('privacy-trasparenza')).toEqual([{ titolo: 'Privacy' }]);
    // The first start may have moved the value to the secure store.
    expect(await start(secure).getItem('privacy-trasparenza')).toEqual([{ titolo: 'Privacy' }]);
  },
);

const inPlainStore = (key: string) => localStorage.getItem(`kastrel_${key}`);

describe('StorageService', () => {
  beforeEach(() => {
    localStorage.clear();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
  });
  afterEach(() => vi.restoreAllMocks());

  const stores: [string, () => PhoneStore | undefined][] = [
    ['plain store', () => undefined],
    ['secure store', () => new PhoneStore()],
  ];

  describe.each(stores)('on the %s', (_, create) => {
    it.each([
      ['the digits of a user code', '0773100001'],
      ['a text that reads like a flag', 'true'],
      ['the JSON text of a list', '["a"]'],
      ['a flag', false],
      ['a number', 12.5],
      ['a record', { account: '1', list: [1, 'ä'] }],
      ['null', null],
    ])('returns %s unchanged', async (_what, value) => {
      const store = create();
      await start(store).setItem('key', value);
      expect(await start(store).getItem('key')).toEqual(value);
    });

    it('returns null for a key that was never written, or was removed', async () => {
      const storage = start(create());
      await storage.setItem('other', 1);
      await storage.setItem('key', 1);
      await storage.removeItem('key');
      await storage.removeItem('never');
      expect([await storage.getItem('key'), await storage.getItem('never')]).toEqual([null, null]);
      expect(await storage.getItem('other')).toBe(1);
    });
  });

  it.each([
    ['0773100001', '0773100001'],
    ['DE', 'DE'],
    ['false', false],
    ['{"account":"1"}', { account: '1' }],
    ['[1,2]', [1, 2]],
    ['[no list', '[no list'],
  ])('reads %s from the secure store of an earlier version', async (text, value) => {
    const store = new PhoneStore();
    store.texts.set('key', text);
    expect(await start(store).getItem('key')).toEqual(value);
  });

  it('moves the values of the plain store to the secure one only once, even if several are read at once', async () => {
    await start().setItem('user', { code: '123' });
    await start().setItem('flag', true);
    const store = new PhoneStore();
    const write = vi.spyOn(store, 'write');

    const storage = start(store);
    const read = await Promise.all([storage.getItem('user'), storage.getItem('flag')]);

    expect(read).toEqual([{ code: '123' }, true]);
    expect(write).toHaveBeenCalledTimes(2);
    expect([inPlainStore('user'), inPlainStore('flag')]).toEqual([null, null]);
  });

  it('leaves the texts of the bank and the picture of the customer in the plain store', async () => {
    await start().setItem('it', { a: 'A' });
    const storage = start(new PhoneStore());
    await storage.setItem('image-profile', 'data:');
    expect([await storage.getItem('it'), await storage.getItem('image-profile')]).toEqual([
      { a: 'A' },
      'data:',
    ]);
    expect([inPlainStore('it'), inPlainStore('image-profile')]).toEqual(['{"a":"A"}', '"data:"']);
  });

  it('loses no value if the move fails half way, and completes it at a later start', async () => {
    for (const key of ['a', 'b', 'c']) {
      await start().setItem(key, `old ${key}`);
    }
    const store = new PhoneStore();
    store.broken.add('b');

    const storage = start(store);
    expect(await Promise.all(['a', 'b', 'c'].map((key) => storage.getItem(key)))).toEqual([
      'old a',
      'old b',
      'old c',
    ]);
    await storage.setItem('c', 'new c');
    await storage.removeItem('a');
    store.broken.clear();

    const later = start(store);
    expect(await Promise.all(['a', 'b', 'c'].map((key) => later.getItem(key)))).toEqual([
      null,
      'old b',
      'new c',
    ]);
    expect(inPlainStore('b')).toBeNull();
  });

  it('deletes stale values that an earlier version left in the plain store', async () => {
    await start().setItem('isSecureEnabled', true);
    await start().setItem('user-info', { name: 'someone who left' });
    const storage = start(new PhoneStore());
    expect(await storage.getItem('user-info')).toBeNull();
    expect(inPlainStore('user-info')).toBeNull();
  });

  it('rejects if a value cannot be written', async () => {
    const store = new PhoneStore();
    store.broken.add('key');
    await expect(start(store).setItem('key', 1)).rejects.toThrow('full');
  });

  it('keeps values until the page closes if the browser blocks its store', async () => {
    vi.spyOn(globalThis, 'localStorage', 'get').mockImplementation(() => {
      throw new DOMException('blocked', 'SecurityError');
    });
    const storage = start();
    await storage.setItem('key', { a: 1 });
    expect(await storage.getItem('key')).toEqual({ a: 1 });
  });
});
