import { Injectable, inject } from '@angular/core';
import type { StateName } from '@/core/navigation/states';
import { GlobalServices } from '@/core/session/global-services';
import { FUNCTION_TABLE, mappingCodiceFunzioneRouting } from './function-table';

/** The functions that the customer may use: those whose screen, or list of orders, is in the menu. */
@Injectable({ providedIn: 'root' })
export class EnabledFunctions {
  private readonly flatMenu = inject(GlobalServices).flatMenu;

  /** State of the function's screen; null if the function isn't enabled. */
  checkAbilitazione(code: string): StateName | null {
    const state = mappingCodiceFunzioneRouting(code);
    const list = FUNCTION_TABLE[code]?.list;
    return state && list && list in this.flatMenu() ? state : this.checkAbilitazioneLimiti(code);
  }

  /** Like `checkAbilitazione`, but the menu must contain the screen itself, not just its list of orders. */
  checkAbilitazioneLimiti(code: string): StateName | null {
    const state = mappingCodiceFunzioneRouting(code);
    return state && state in this.flatMenu() ? state : null;
  }
}
