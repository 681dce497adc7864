import { inject, signal } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { Loadable } from '@/kit/list/loadable';
import { BonificoEsteroServices } from './bonifico-estero-services';
import type { Country } from './estero-order';

/** What the search for a BIC shares with its form, and still shows when it is opened again. */
export class BicSearchState {
  private readonly services = inject(BonificoEsteroServices);

  readonly istituto = new FormControl('', { nonNullable: true, validators: Validators.required });
  readonly banks = new Loadable(async (country: string, name: string) => {
    const { tabellaSportelli } = await this.services.getBic(country, name);
    return tabellaSportelli ?? [];
  });
  /** Until the customer has searched there is nothing to show. */
  readonly isAsked = signal(false);

  constructor(
    /** The country that the money goes to. */
    readonly paese: FormControl<Country | null>,
    readonly paesi: () => readonly Country[],
  ) {
    // The banks of another country are no answer.
    paese.valueChanges.subscribe(() => this.isAsked.set(false));
  }
}
