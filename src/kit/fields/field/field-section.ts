import { WritableSignal } from '@angular/core';

/** A section that hides its fields while closed. It provides itself to them, so that an invalid field can open it. */
export abstract class FieldSection {
  abstract readonly isOpen: WritableSignal<boolean>;
}
