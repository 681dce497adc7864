import { EnvironmentInjector, createEnvironmentInjector, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { BankParameters } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { MenuItem } from '@/core/session/types';
import { StorageService } from '@/core/storage/storage-service';
import { UserMenu } from './user-menu';

const SEPA = 'menu.bonifico_ordinario';
const TREE: readonly MenuItem[] = [
  {
    id: 'menu.bonifici',
    label: '',
    tipoSubmenu: 'tabMenu',
    submenu: [
      { id: SEPA, label: '', funzioni: ['BONIFICOSEPA'] },
      { id: 'menu.bonifico_giroconto', label: '', funzioni: ['BONIFICOGIRO'] },
    ],
  },
];

describe('the menu of a session', () => {
  const global = {
    getMenu: vi.fn<() => Promise<readonly MenuItem[]>>(),
    menu: signal<readonly MenuItem[]>([]),
    menuTabs: signal<ReadonlySet<string>>(new Set()),
    flatMenu: signal({}),
  };
  const hasTarget = vi.fn<(id: string) => boolean>();
  const stored = new Map<string, unknown>();

  function login() {
    const session = createEnvironmentInjector([UserMenu], TestBed.inject(EnvironmentInjector));
    return { menu: session.get(UserMenu), logout: () => session.destroy() };
  }

  beforeEach(() => {
    global.getMenu.mockReset().mockResolvedValue(TREE);
    global.menu.set([]);
    hasTarget.mockReset().mockImplementation((id) => id !== 'menu.bonifici');
    stored.clear();
    TestBed.configureTestingModule({
      providers: [
        { provide: GlobalServices, useValue: global },
        {
          provide: MenuRouting,
          useValue: { hasTarget, screenOf: (id: string) => id },
        },
        {
          provide: StorageService,
          useValue: {
            getItem: async (key: string) => stored.get(key),
            setItem: async (key: string, value: unknown) => stored.set(key, value),
          },
        },
      ],
    });
  });

  it('keeps entries hidden until the next login', async () => {
    const first = login();
    await first.menu.read();
    expect(Object.keys(global.flatMenu())).toEqual([SEPA, 'menu.bonifico_giroconto']);

    first.menu.hide([SEPA]);
    await first.menu.reload();
    expect(Object.values(global.flatMenu())).toEqual(['BONIFICOGIRO']);
    expect([...global.menuTabs()]).toEqual(['bonificiTab', 'tabGiroconto']);

    first.logout();
    await login().menu.read();
    expect(global.menuTabs()).toContain('tabOrdinario');
  });

  it('is requested once, and again only after a failure', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    global.getMenu.mockRejectedValueOnce(new Error('no connection'));
    for (const broken of [{}, [null]]) global.getMenu.mockResolvedValueOnce(broken as never);
    const { menu } = login();
    await menu.read();
    await menu.read();
    await menu.read();
    expect([menu.failed(), menu.value()]).toEqual([true, undefined]);
    await Promise.all([menu.read(), menu.read()]);
    await menu.read();
    expect(global.getMenu).toHaveBeenCalledTimes(4);
    expect(menu.failed()).toBe(false);
    expect(global.menu()).toHaveLength(1);
  });

  it("shows entries that depend on the bank's parameters, even if these load later", async () => {
    const { postlogin } = TestBed.inject(BankParameters);
    hasTarget.mockImplementation((id) => id !== SEPA || !!postlogin()['POSTLOGIN.MOSTRA_MENU_VOL']);
    await login().menu.read();
    const entries = () => global.menu()[0]?.submenu?.map(({ id }) => id);
    expect(entries()).toEqual(['menu.bonifico_giroconto']);
    postlogin.set({ 'POSTLOGIN.MOSTRA_MENU_VOL': true });
    TestBed.tick();
    expect(entries()).toEqual([SEPA, 'menu.bonifico_giroconto']);
  });

  it('is dropped if it arrives after the logout', async () => {
    const { menu, logout } = login();
    const reading = menu.read();
    logout();
    await reading;
    expect(global.menu()).toEqual([]);
  });

  it.each([
    [true, TREE],
    [undefined, undefined],
  ])('is saved on the device only if the customer is remembered (%s)', async (isRemembered, kept) => {
    stored.set('save-credential-flag', isRemembered);
    await login().menu.read();
    await new Promise((resolve) => setTimeout(resolve));
    expect(stored.get('user-menu')).toEqual(kept);
  });
});
