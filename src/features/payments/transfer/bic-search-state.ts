import { inject, signal } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { Loadable } from '@/kit/list/loadable';
import { BonificoEsteroServices } from './bonifico-estero-services';
import type { Country } from './estero-order';

/** State of the search for a BIC, kept while the search is closed. Its country is the form's own field. */
export class BicSearchState {
  private readonly services = inject(BonificoEsteroServices);

  readonly istituto = new FormControl('', { nonNullable: true, validators: Validators.required });
  readonly banks = new Loadable(async (country: string, name: string) => {
    const { tabellaSportelli } = await this.services.getBic(country, name);
    return tabellaSportelli ?? [];
  });
  /** Whether the customer has searched in the current country: before that, there is no result to show. */
  readonly isAsked = signal(false);

  constructor(
    /** The country that the money goes to. */
    readonly paese: FormControl<Country | null>,
    readonly paesi: () => readonly Country[],
  ) {
    // The results belong to the former country.
    paese.valueChanges.subscribe(() => this.isAsked.set(false));
  }
}
