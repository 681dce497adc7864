import { Injectable, inject } from '@angular/core';
import type { StateName } from '@/core/navigation/states';
import { GlobalServices } from '@/core/session/global-services';
import { mappingCodiceFunzioneRouting } from './function-table';

/** Forms that the menu does not name: it leads to the list of such orders, and that to the form. */
const LISTS: Partial<Readonly<Record<StateName, StateName>>> = {
  'logged.bonificiperiodici.nuovo': 'logged.bonificiperiodici.elenco',
  'logged.cartaconto.ricarica.nuova': 'logged.cartaconto.ricarica.elenco',
  'logged.cartavelmo.ricarica.nuova': 'logged.cartavelmo.ricarica.elenco',
};

/** What the customer may do: a function is enabled when the menu leads to the screen that makes its orders. */
@Injectable({ providedIn: 'root' })
export class EnabledFunctions {
  private readonly flatMenu = inject(GlobalServices).flatMenu;

  /** State of the function's screen, or null. */
  checkAbilitazione(code: string): StateName | null {
    const state = mappingCodiceFunzioneRouting(code);
    const list = state && LISTS[state];
    return list && list in this.flatMenu() ? state : this.checkAbilitazioneLimiti(code);
  }

  /** The same where the menu names the screen itself. */
  checkAbilitazioneLimiti(code: string): StateName | null {
    const state = mappingCodiceFunzioneRouting(code);
    return state && state in this.flatMenu() ? state : null;
  }
}
