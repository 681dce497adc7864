import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { Navigation } from '@/core/navigation/navigation';
import { TourService } from '../tour/tour-service';
import { RootContext } from '@/core/root-context';
import { MenuItem } from '@/core/session/types';
import { MenuRouting } from './menu-routing';

const entry = (id: string, more: Partial<MenuItem> = {}): MenuItem => ({
  id: `menu.${id}`,
  label: id,
  ...more,
});

const TEXTS: Readonly<Record<string, string>> = {
  EXTERNAL_LINK_URL_3: 'https://example.com/',
  EXTERNAL_LINK_URL_4: 'javascript:alert(1)',
  'MENU.ASSEGNI_ASSEGNI_ITALIA': 'Assegni Italia',
  'MENU.SITUAZIONE.MOVIMENTI': 'Movimenti',
  'global.lbl.AccediRichieste': 'Le mie richieste',
};

describe('the entries of the menu', () => {
  const navigateTo = vi.fn();
  const open = vi.fn();
  let routing: MenuRouting;

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        {
          provide: Navigation,
          useValue: { has: (name: string) => name !== 'logged.transfer.estero', navigateTo },
        },
        { provide: LinkOpener, useValue: { open } },
        { provide: TranslateService, useValue: { instant: (key: string) => TEXTS[key] ?? key } },
        { provide: TourService, useValue: {} },
      ],
    });
    routing = TestBed.inject(MenuRouting);
    TestBed.inject(RootContext).loggedIn.set(true);
  });

  const tabs = [entry('bonifico_ordinario'), entry('bonifico_giroconto')];

  it.each([
    ['a single entry', entry('mav'), 'logged.mav'],
    [
      'an entry with tabs',
      entry('x', { tipoSubmenu: 'tabMenu', def: 'menu.bonifico_giroconto', submenu: tabs }),
      'logged.transfer.giroconto',
    ],
    [
      'an entry with tabs whose default tab is missing',
      entry('x', { tipoSubmenu: 'tabMenu', def: 'menu.y', submenu: tabs }),
      'logged.transfer.sepa',
    ],
    ['a group without children', entry('mav', { tipoSubmenu: 'nestedMenu', submenu: [] }), 'logged.mav'],
  ])('open the right screen for %s', async (_, item, screen) => {
    await routing.go(item);
    expect(navigateTo.mock.calls.map(([name]) => name)).toEqual([screen]);
  });

  it.each([
    ['menu.assegni.assegni_italia', 'MENU.ASSEGNI_ASSEGNI_ITALIA'],
    ['menu.situazione.movimenti', 'MENU.SITUAZIONE.MOVIMENTI'],
    ['global.lbl.AccediRichieste', 'global.lbl.AccediRichieste'],
    ['Conti e carte', 'CONTI E CARTE'],
  ])('have the right text key for the label %s', (label, key) => {
    expect(routing.labelOf({ label })).toBe(key);
  });

  it('have screens of their own before the login', async () => {
    TestBed.inject(RootContext).loggedIn.set(false);
    expect(routing.screenOf('menu.impostazioni')).toBe('app.auth.impostazioni');
    expect(routing.screenOf('menu.mav')).toBe('logged.mav');
  });

  it('open the login first if their screen needs it', async () => {
    const root = TestBed.inject(RootContext);
    root.loggedIn.set(false);
    for (const item of [
      entry('mav'),
      entry('contattaci', { loginNecessario: true }),
      entry('impostazioni'),
    ]) {
      await routing.go(item);
      navigateTo(root.redirectState());
    }
    expect(navigateTo.mock.calls.map(([name]) => name)).toEqual([
      ...['app.auth.login', 'logged.mav'],
      ...['app.auth.login', 'logged.contattaci'],
      ...['app.auth.impostazioni', ''],
    ]);
  });

  it.each([
    ['menu.external_link_0', true],
    ['menu.external_link_29', true],
    ['menu.external_link_30', false],
    ['menu.tour', false],
    ['menu.i_miei_prodotti.btn_01', false],
    ['menu.bonifico_estero', false],
    ['menu.rendimento_fondi', false],
  ])('can be opened only if the app has a screen or an action for them: %s (%s)', (id, leads) =>
    expect(routing.hasTarget(id)).toBe(leads),
  );

  it('open web addresses outside the app, but no script', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    for (const number of [3, 4, 5]) {
      await routing.go(entry(`external_link_${number}`));
    }
    expect(open.mock.calls).toEqual([['https://example.com/']]);
  });
});
