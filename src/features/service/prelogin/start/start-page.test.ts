/*
 * Tests how `StartPages` reads, stores and styles the start page. The services it depends on are
 * replaced with small fakes, and a map stands in for the device's storage. One table of cases
 * checks the path from stored settings to a page and back, the other the change from a bank's
 * background setting to styles.
 */
import { TestBed } from '@angular/core/testing';
import { Navigation } from '@/core/navigation/navigation';
import { BankParameters } from '@/core/session/bank-parameters';
import { StorageService } from '@/core/storage/storage-service';
import { IstitutoService } from '@/core/texts/istituto-service';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { StartPages } from './start-page';

/**
 * Each entry covers one case: `a` is a default that can be opened, `b` can be opened but is no
 * default, and `nowhere` is a default without a target.
 */
const LINKS = [
  { id: 'a', label: 'A', default: true },
  { id: 'b', label: 'B' },
  { id: 'nowhere', label: 'C', default: true },
];
/**
 * Has the same form as a slot from which the customer has removed the shortcut.
 */
const EMPTIED = { id: null, label: null };

describe('the start page', () => {
  const stored = new Map<string, unknown>();
  let pages: StartPages;

  beforeEach(() => {
    // The map is shared by all the tests, so without this, settings stored by one case would be
    // found by the next.
    stored.clear();
    TestBed.configureTestingModule({
      providers: [
        {
          provide: BankParameters,
          useValue: { prelogin: () => ({ 'PRELOGIN.PAGINAPRELOGIN.PERS.FUNZ_DISPONIBILI': LINKS }) },
        },
        { provide: MenuRouting, useValue: { hasTarget: (id: string) => id !== 'nowhere' } },
        { provide: Navigation, useValue: { allStates: async () => undefined } },
        { provide: IstitutoService, useValue: { getAbi: () => '07731', brandOriginale: 'default' } },
        {
          provide: StorageService,
          useValue: {
            // Gives `null` for an unknown key, so a missing entry looks the same as the stored
            // `null` in the first case.
            getItem: async (key: string) => stored.get(key) ?? null,
            setItem: async (key: string, value: unknown) => void stored.set(key, value),
          },
        },
      ],
    });
    pages = TestBed.inject(StartPages);
  });

  // Without settings, only `LINKS[0]` is left as a slot: `b` is no default and `nowhere` can't be
  // opened. In the second case, the emptied slot has to survive, so that `b` stays in second
  // place.
  it.each([
    ['no settings', null, { isClassic: true, showsLogin: true, background: {}, slots: [LINKS[0]] }],
    [
      'all settings',
      {
        'prelogin-classica': false,
        'mostra-collegamento': false,
        'custom-bg': { thumb: 'x', backgroundColor: 'red' },
        'quick-links': [EMPTIED, LINKS[1]],
      },
      {
        isClassic: false,
        showsLogin: false,
        background: { thumb: 'x', backgroundColor: 'red' },
        slots: [EMPTIED, LINKS[1]],
      },
    ],
  ])('is loaded and stored correctly if the device has stored %s', async (_, kept, expected) => {
    stored.set('personalizzazione-prelogin', kept);
    const page = await pages.read();
    expect(page).toEqual(expected);
    // Writing the page and reading it again shows that both directions use the same keys. A key
    // that is wrong only when writing would pass the first check.
    await pages.keep(page);
    expect(await pages.read()).toEqual(expected);
  });

  // One colour gives a plain background, two give a gradient in the order of the settings, and a
  // picture gives an address with the fake's bank code `07731` and brand `default` in its path.
  it.each([
    [{ colore1: 'red' }, { backgroundColor: 'red' }],
    [{ colore1: 'red', colore2: 'blue' }, { background: 'linear-gradient(red, blue)' }],
    [
      { img: 'a.png' },
      {
        backgroundImage: 'url(assets/banche/07731/default/images/prelogin/a.png)',
        backgroundSize: 'cover',
        backgroundPosition: 'center center',
      },
    ],
  ])('shows the background %o with the styles %o', (option, styles) => {
    // `thumb` has to stay in the result, as the background picker recognizes the chosen option by
    // it. `toEqual` ignores properties that are `undefined`.
    expect(pages.backgroundOf({ thumb: 't', ...option })).toEqual({ thumb: 't', ...styles });
  });
});
