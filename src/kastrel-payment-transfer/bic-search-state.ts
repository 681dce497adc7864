import { signal } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { Sportello } from './estero';
import type { Country } from './estero-order';

/** What the search for a BIC shares with its form, and still shows when it is opened again. */
export class BicSearchState {
  readonly istituto = new FormControl('', { nonNullable: true, validators: Validators.required });
  /** Null when the search has failed. */
  readonly found = signal<readonly Sportello[] | null | undefined>(undefined);

  constructor(
    /** The country that the money goes to. */
    readonly paese: FormControl<Country | null>,
    readonly paesi: () => readonly Country[],
  ) {}
}
