import { MenuItem } from '@/core/session/types';
import { filterMenu, flattenMenu, menuTabs } from './menu-tree';

/** Parses "a(b c(d))" into an entry "menu.a" with its children. "tabs:a(…)" makes the children tabs. */
function tree(text: string): MenuItem[] {
  const tokens = text.match(/[\w:]+|[()]/g) ?? [];
  const level = (): MenuItem[] => {
    const items: MenuItem[] = [];
    for (let token = tokens.shift(); token && token !== ')'; token = tokens.shift()) {
      const [name, isTabs] = [token.replace('tabs:', ''), token.startsWith('tabs:')];
      const submenu = tokens[0] === '(' ? (tokens.shift(), level()) : undefined;
      items.push({
        id: `menu.${name}`,
        label: name,
        submenu,
        tipoSubmenu: isTabs ? 'tabMenu' : 'nestedMenu',
        funzioni: [name.toUpperCase(), 'OTHER'],
      });
    }
    return items;
  };
  return level();
}

const write = (items: readonly MenuItem[]): string =>
  items
    .map(({ id, submenu }) => id.replace('menu.', '') + (submenu?.length ? `(${write(submenu)})` : ''))
    .join(' ');

describe('the menu', () => {
  it.each([
    ['a b c', 'b', 'b'],
    ['a(b(c(d e) f) g) h', 'd', 'a(b(c(d)))'],
    ['a(b c(d))', 'a', 'a'],
    ['a(b(c(d(e))))', 'e', ''],
    ['a(b(c(d(e))))', 'd e', 'a(b(c(d)))'],
  ])('"%s", of which the app can open "%s", becomes "%s"', (sent, leading, kept) => {
    const ids = leading.split(' ').map((name) => `menu.${name}`);
    expect(write(filterMenu(tree(sent), (id) => ids.includes(id)))).toBe(kept);
  });

  it.each([
    ['a(b) c', { b: 'logged.b', c: 'logged.c' }, { 'logged.b': 'B', 'logged.c': 'C' }],
    ['a(b c)', { b: 'logged.x', c: 'logged.x' }, { 'logged.x': 'C' }],
    ['a(b c)', { a: 'logged.x', c: 'logged.x' }, { 'logged.x': 'A' }],
  ])('%s enables the screens %o', (sent, screens: Readonly<Record<string, string>>, enabled) => {
    expect(flattenMenu(tree(sent), (id) => screens[id.replace('menu.', '')])).toEqual(enabled);
  });

  it('enables no screen for an entry without a function code', () => {
    expect(
      flattenMenu(
        [
          { id: 'menu.a', label: '', funzioni: [] },
          { id: 'menu.b', label: '' },
          { id: 'menu.c', label: '', funzioni: null },
        ],
        (id) => id,
      ),
    ).toEqual({});
  });

  it.each([
    ['a(tabs:b(bonifico_giroconto))', ['bonificiTab', 'tabGiroconto']],
    ['tabs:a(bollettino_postale_bianco b)', ['bollettiniTab', 'tabBianco']],
    ['a(bonifico_ordinario) bonifico_giroconto', []],
  ])('%s has the tabs %s', (sent, tabs) => {
    expect([...menuTabs(tree(sent))]).toEqual(tabs);
  });
});
