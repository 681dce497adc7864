import { signal } from '@angular/core';
import { FormGroup } from '@angular/forms';

/** What the page of an order follows of its form. */
export class FormState {
  /** The amount as it is typed. */
  readonly amount = signal<number | null>(null);
  readonly valid = signal(false);
  readonly canSave = signal(false);

  /** `draftNeeds` are the fields that must be right to save a draft. */
  constructor(form: FormGroup, draftNeeds: readonly string[]) {
    form.events.subscribe(() => {
      this.amount.set(form.get('importo')?.value ?? null);
      this.valid.set(form.valid);
      // A field that is locked is right.
      this.canSave.set(draftNeeds.every((name) => !form.get(name)?.invalid));
    });
  }
}
