import { Injector, inject } from '@angular/core';
import { GlobalServices } from '@/core/session/global-services';
import type { ListEntry } from './list-entry';

/** Returns a check whether to hide an item's amount or value. Call `hiddenWorth` while the component is created. */
export function hiddenWorth(): (entry: ListEntry) => boolean {
  const injector = inject(Injector);
  return ({ secret }) => !!secret && !injector.get(GlobalServices).mostraSaldo();
}
