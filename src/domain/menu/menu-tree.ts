import { MenuTab } from '@/core/session/global-services';
import { MenuItem } from '@/core/session/types';

const LEVELS = 4;

/** The server's menu without entries that the app can't open. A group stays if one of its children does. */
export function filterMenu(
  items: readonly MenuItem[],
  hasTarget: (id: string) => boolean,
  level = 1,
): readonly MenuItem[] {
  return items.flatMap((item) => {
    const submenu = level < LEVELS ? filterMenu(item.submenu ?? [], hasTarget, level + 1) : [];
    return submenu.length || hasTarget(item.id) ? [{ ...item, submenu }] : [];
  });
}

/** Function code by screen. Of several entries for a screen, the last one counts; a parent overrides its children. */
export function flattenMenu(
  items: readonly MenuItem[],
  screenOf: (id: string) => string | undefined,
): Readonly<Record<string, string>> {
  const codes = items.map(({ id, submenu = [], funzioni }) => {
    const screen = screenOf(id);
    const code = funzioni?.[0];
    return { ...flattenMenu(submenu, screenOf), ...(screen && code && { [screen]: code }) };
  });
  return Object.assign({}, ...codes) as Readonly<Record<string, string>>;
}

const TABS: Readonly<Record<string, readonly MenuTab[]>> = {
  'menu.bonifico_ordinario': ['bonificiTab', 'tabOrdinario'],
  'menu.bonifico_agevolazione_fiscale': ['bonificiTab', 'tabFiscale'],
  'menu.bonifico_giroconto': ['bonificiTab', 'tabGiroconto'],
  'menu.bollettino_postale_bianco': ['bollettiniTab', 'tabBianco'],
  'menu.bollettino_postale_premarcato': ['bollettiniTab', 'tabPremarcato'],
};

/** The tabs to show for transfers and postal bulletins: those that the menu has below an entry with tabs. */
export function menuTabs(items: readonly MenuItem[]): ReadonlySet<MenuTab> {
  return new Set(
    items.flatMap(({ tipoSubmenu, submenu = [] }) => [
      ...(tipoSubmenu === 'tabMenu' ? submenu.flatMap(({ id }) => TABS[id] ?? []) : []),
      ...menuTabs(submenu),
    ]),
  );
}
