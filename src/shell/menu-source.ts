import { Signal, WritableSignal } from '@angular/core';
import { MenuItem } from '@/core/session/types';

/** What the side menu shows. */
export interface MenuSource {
  readonly items: Signal<readonly MenuItem[]>;
  /** Undefined while it is being read. */
  readonly value: Signal<unknown>;
  readonly failed: Signal<boolean>;
  /** Ids of the groups that are open. */
  readonly openGroups: WritableSignal<ReadonlySet<string>>;
  read(): Promise<void>;
}
