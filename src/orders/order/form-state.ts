import { signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { today } from '@/core/formats/dates';
import { notBeforeToday } from './order-day';

/** The fields that say when an order is carried out. */
const DAYS = ['dataEsecuzione', 'dataPagamento', 'dataOperazione'];

/** The days by which a bill is to be paid, and on which a mandate is signed. They may have passed. */
const MAY_HAVE_PASSED = ['dataScadenza', 'dataMandatoSDD'];

const ALL_DAYS = [...DAYS, ...MAY_HAVE_PASSED];

/** The form of an order: what its page follows, and how it becomes empty again. */
export class FormState {
  /** What the order costs as it is typed. */
  readonly cost = signal<number | null>(null);

  /** On which the form was last filled. */
  private day = today();
  private readonly empty: Readonly<Record<string, unknown>>;

  constructor(
    private readonly form: FormGroup,
    cost: () => number | null = () => form.get('importo')?.value ?? null,
  ) {
    this.empty = form.getRawValue();
    form.events.subscribe(() => this.cost.set(cost()));
  }

  /** Nothing of the order before stays, but for the account. */
  clear(): void {
    const fields = Object.entries(this.empty)
      .filter(([name]) => name !== 'contoDiAddebito')
      .map(([name, value]) => [name, value && ALL_DAYS.includes(name) ? today() : value]);
    this.form.patchValue(Object.fromEntries(fields));
    this.form.markAsUntouched();
    this.form.markAsPristine();
    this.day = today();
  }

  /** A form left open past midnight has yesterday as its day. */
  renewDay(): void {
    DAYS.forEach((name) => notBeforeToday(this.form.get(name)));
    for (const day of MAY_HAVE_PASSED.map((name) => this.form.get(name))) {
      // Nobody has chosen it.
      if (day?.enabled && day.pristine && day.value === this.day) day.setValue(today());
    }
    this.day = today();
  }
}
