import { Injectable, inject } from '@angular/core';
import type { StateName } from '@/core/navigation/states';
import { GlobalServices } from '@/core/session/global-services';
import { FUNCTION_TABLE, mappingCodiceFunzioneRouting } from './function-table';

/** What the customer may do: a function is enabled when the menu leads to the screen that makes its orders. */
@Injectable({ providedIn: 'root' })
export class EnabledFunctions {
  private readonly flatMenu = inject(GlobalServices).flatMenu;

  /** State of the function's screen, or null. */
  checkAbilitazione(code: string): StateName | null {
    const state = mappingCodiceFunzioneRouting(code);
    const list = FUNCTION_TABLE[code]?.list;
    return state && list && list in this.flatMenu() ? state : this.checkAbilitazioneLimiti(code);
  }

  /** The same where the menu names the screen itself. */
  checkAbilitazioneLimiti(code: string): StateName | null {
    const state = mappingCodiceFunzioneRouting(code);
    return state && state in this.flatMenu() ? state : null;
  }
}
