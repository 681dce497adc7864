import { WritableSignal } from '@angular/core';

/** What fields may stand in, out of sight while it is closed. It provides itself to them. */
export abstract class FieldSection {
  abstract readonly isOpen: WritableSignal<boolean>;
}
