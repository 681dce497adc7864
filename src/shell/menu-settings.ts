import { bool, json } from '@/core/session/parameters';
import type { MenuItem } from '@/core/session/types';

/** The bank's settings for the side menu. `menuPrelogin` is for devices that have no customer's menu saved. */
export const MENU_SETTINGS = {
  menuPrelogin: json<readonly MenuItem[]>('PRELOGIN.MENU', []),
  mostraIconeMenu: bool('PRELOGIN.MOSTRA_ICONE_MENU'),
  mostraProfiloInMenu: bool('PRELOGIN.PROFILO_VISIBILE_DA_MENU', true),
};
