import { signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { today } from '@/core/formats/dates';
import { isDayControl, notBeforeToday } from './order-day';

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
      .map(([name, value]) => [name, isDayControl(this.form.get(name)!) ? today() : value]);
    this.form.patchValue(Object.fromEntries(fields));
    this.form.markAsUntouched();
    this.form.markAsPristine();
    this.day = today();
  }

  /** A form left open past midnight has yesterday as its day. */
  renewDay(): void {
    for (const day of Object.values(this.form.controls).filter(isDayControl)) {
      if (day.rule === 'never past') notBeforeToday(day);
      else if (day.enabled && day.pristine && day.value === this.day) day.setValue(today());
    }
    this.day = today();
  }
}
