import { Injector, inject } from '@angular/core';
import { GlobalServices } from '@/core/session/global-services';
import type { ListEntry } from './list-entry';

/** Tells whether an item's amount or value is hidden, as the balances are. Made while the component is created. */
export function hiddenWorth(): (entry: ListEntry) => boolean {
  const injector = inject(Injector);
  return ({ secret }) => !!secret && !injector.get(GlobalServices).mostraSaldo();
}
