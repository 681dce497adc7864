import { signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { today } from '@/core/formats/dates';
import { isDayControl, notBeforeToday } from './order-day';

/** Follows the cost of an order while the customer fills in its form, clears the form, and keeps its dates current. */
export class FormState {
  /** Cost of the order as typed so far. */
  readonly cost = signal<number | null>(null);

  /** The day that was "today" when the form's dates were last set. */
  private day = today();
  private readonly empty: Readonly<Record<string, unknown>>;

  constructor(
    private readonly form: FormGroup,
    cost: () => number | null = () => form.get('importo')?.value ?? null,
  ) {
    this.empty = form.getRawValue();
    form.events.subscribe(() => this.cost.set(cost()));
  }

  /** Sets all fields except the account back to their initial values, and dates to today. */
  clear(): void {
    const fields = Object.entries(this.empty)
      .filter(([name]) => name !== 'contoDiAddebito')
      .map(([name, value]) => [name, isDayControl(this.form.get(name)!) ? today() : value]);
    this.form.patchValue(Object.fromEntries(fields));
    this.form.markAsUntouched();
    this.form.markAsPristine();
    this.day = today();
  }

  /** Updates the dates of a form that was left open past midnight. */
  renewDay(): void {
    for (const day of Object.values(this.form.controls).filter(isDayControl)) {
      if (day.rule === 'never past') notBeforeToday(day);
      else if (day.enabled && day.pristine && day.value === this.day) day.setValue(today());
    }
    this.day = today();
  }
}
