import { computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { findById } from '@/core/utility/lists';
import type { SelectOption } from '@/kit/fields/select/core-select';
import { Loadable } from '@/kit/list/loadable';
import type { Listino } from './price-list';

/**
 * The customer's choice of a price list for a new deposit. Create it while the screen is created, because it uses
 * `toSignal`.
 */
export class PriceListChoice {
  readonly control = new FormControl<SelectOption | null>(null, Validators.required);

  readonly offered = new Loadable(async () => {
    const offered = await this.read();
    if (!offered?.length) throw new Error('No price list is offered');
    return offered;
  });
  readonly options = computed((): readonly SelectOption[] =>
    (this.offered.value() ?? []).map(({ codiceListino: id, descrizione }) => ({
      id,
      label: descrizione || id,
    })),
  );

  private readonly chosen = toSignal(this.control.valueChanges);
  readonly listino = computed(() =>
    this.offered.value()?.find(({ codiceListino }) => codiceListino === this.chosen()?.id),
  );

  /** Price list of the opened draft, which may be known before the offered price lists are loaded. */
  private drafted?: string | null;

  constructor(private readonly read: () => Promise<readonly Listino[]>) {
    void this.load();
  }

  async load(): Promise<void> {
    await this.offered.begin();
    this.choose(this.drafted === undefined ? this.options()[0]?.id : this.drafted);
  }

  /** If the draft's price list is no longer offered, the customer must choose one: another list is another product. */
  fill(code: string | null): void {
    this.drafted = code;
    this.choose(code);
  }

  private choose(code: SelectOption['id']): void {
    this.control.setValue(findById(this.options(), code));
  }
}
