import { signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { today } from '@/core/formats/dates';

/** The fields that say when an order is carried out. */
const DAYS = ['dataEsecuzione', 'dataPagamento', 'dataOperazione'];

/** The day by which a bill is to be paid. It may have passed. */
const DUE = 'dataScadenza';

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
      .map(([name, value]) => [name, DAYS.includes(name) ? today() : value]);
    this.form.patchValue(Object.fromEntries(fields));
    this.form.markAsUntouched();
    this.form.markAsPristine();
    this.day = today();
  }

  /** A form left open past midnight has yesterday as its day. */
  renewDay(): void {
    for (const day of DAYS.map((name) => this.form.get(name))) {
      if (day?.enabled && day.value && day.value < today()) day.setValue(today());
    }
    const due = this.form.get(DUE);
    // Nobody has chosen it.
    if (due?.enabled && due.pristine && due.value === this.day) due.setValue(today());
    this.day = today();
  }
}
