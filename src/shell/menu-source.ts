import { Signal, WritableSignal } from '@angular/core';
import { MenuItem } from '@/core/session/types';
import type { Reloadable } from '@/kit/list/loadable';

/** The menu that `SideMenu` shows. */
export interface MenuSource extends Reloadable {
  readonly items: Signal<readonly MenuItem[]>;
  /** Ids of the groups that are open. */
  readonly openGroups: WritableSignal<ReadonlySet<string>>;
}
