import { bool, json } from '@/core/session/parameters';
import type { MenuItem } from '@/core/session/types';

/** How the bank wants the side menu. `menuPrelogin` shows on a device where nobody has logged in yet. */
export const MENU_SETTINGS = {
  menuPrelogin: json<readonly MenuItem[]>('PRELOGIN.MENU', []),
  mostraIconeMenu: bool('PRELOGIN.MOSTRA_ICONE_MENU'),
  mostraProfiloInMenu: bool('PRELOGIN.PROFILO_VISIBILE_DA_MENU', true),
};
