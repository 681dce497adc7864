import { Injectable, inject } from '@angular/core';
import type { StateName } from '@/core/navigation/states';
import { GlobalServices } from '@/core/session/global-services';
import { mappingCodiceFunzioneRouting } from './function-table';

/** What the customer may do: a function is enabled when the menu leads to the screen that makes its orders. */
@Injectable({ providedIn: 'root' })
export class EnabledFunctions {
  private readonly flatMenu = inject(GlobalServices).flatMenu;

  /** State of the function's screen, or null. The list of standing orders opens every order of that kind. */
  checkAbilitazione(code: string): StateName | null {
    const state = mappingCodiceFunzioneRouting(code);
    const isListed =
      state === 'logged.bonificiperiodici.nuovo' && 'logged.bonificiperiodici.elenco' in this.flatMenu();
    return isListed ? state : this.checkAbilitazioneLimiti(code);
  }

  /** The same without the rule for standing orders. */
  checkAbilitazioneLimiti(code: string): StateName | null {
    const state = mappingCodiceFunzioneRouting(code);
    return state && state in this.flatMenu() ? state : null;
  }
}
