import { effect, inject, signal, untracked } from '@angular/core';
import { AbstractControl, FormArray } from '@angular/forms';
import { RootContext, onRootEvent } from '@/core/root-context';
import { onChangeEnded } from './on-change-ended';

/** The fields that the customer can edit, by name. Those that others follow come first; a list counts as one field. */
type Fields = Readonly<Record<string, AbstractControl>>;
type Values = Readonly<Record<string, unknown>>;

/**
 * What the customer has edited in a form that changes a record of the bank. Once another change of the record has ended,
 * the form is filled again, and only the edits stay. Made while the screen is created.
 *
 *     private readonly edits = new RecordEdits(() => this.form.controls);
 */
export class RecordEdits {
  private readonly root = inject(RootContext);
  /** The values with which the form was last filled or sent: any other one is an edit. */
  private known?: Values;
  /** Fills the form again; set until that has happened. */
  private readonly due = signal<(() => unknown) | undefined>(undefined);

  constructor(private readonly fields: () => Fields) {
    effect(() => {
      const refill = this.due();
      if (refill && !this.root.startOperazione()) untracked(refill);
    });
    // If the outcome is unknown, the form shows what the bank has, not what was sent: `send` restores nothing.
    onRootEvent('app:order-ended', ({ isKnown }) => {
      if (!isKnown) this.known &&= { ...this.known };
    });
  }

  /** `read` fills the form again when a change with this function code has ended. */
  follow(code: () => string | undefined, read: () => unknown): void {
    onChangeEnded(code, () => this.refill(read));
  }

  /** Runs `read` once no summary is on show: what is being approved stays as it is. */
  refill(read: () => unknown): void {
    // Another function each time: the answer to the former read may not know of this change.
    this.due.set(() => read());
  }

  /**
   * `fill` puts the record into the form. All happens at once, so a field in use keeps its focus and its text. Returns
   * false, and leaves the form alone, if a summary has opened since the request: the record is loaded again after that.
   */
  fill(fill: () => unknown): boolean {
    if (this.known && this.due() && this.root.startOperazione()) return false;
    this.due.set(undefined);
    const before = Object.entries(this.fields()).map(([name, field]) => ({
      name,
      value: field.value as unknown,
      entries: field instanceof FormArray ? [...field.controls] : undefined,
      isEdited: this.isEdited(name, field),
    }));
    fill();
    this.filled();
    const fields = this.fields();
    for (const { name, value, entries, isEdited } of before) {
      const field = fields[name];
      if (!field || (!isEdited && !(entries && isSame(value, field.value)))) continue;
      if (field instanceof FormArray) {
        field.clear();
        entries?.forEach((entry) => field.push(entry));
      } else field.setValue(value);
      if (isEdited) field.markAsDirty();
    }
    // What follows from a field may no longer fit it.
    Object.values(fields).forEach((field) => field.updateValueAndValidity());
    return true;
  }

  /** The form has just been filled, by other means than `fill`. */
  filled(): void {
    this.known = this.values();
  }

  /** The form waits for this approval. Without an outcome, what was sent counts as edited again. */
  async send<T>(approval: Promise<T>): Promise<T> {
    const before = this.known;
    const sent = (this.known = this.values());
    let outcome: T | undefined;
    try {
      return (outcome = await approval);
    } finally {
      // Unless the form has been filled again meanwhile.
      if (!outcome && this.known === sent) this.known = before;
    }
  }

  /** Whether anything is still to be sent. */
  any(): boolean {
    return Object.entries(this.fields()).some(([name, field]) => this.isEdited(name, field));
  }

  private isEdited(name: string, { value }: AbstractControl): boolean {
    return !!this.known && name in this.known && !isSame(value, this.known[name]);
  }

  private values(): Values {
    return Object.fromEntries(Object.entries(this.fields()).map(([name, { value }]) => [name, value]));
  }
}

/** A number that is half typed is `NaN`, which differs from an empty field. */
const isSame = (one: unknown, other: unknown) =>
  Object.is(one, other) ||
  (typeof one === 'object' && typeof other === 'object' && JSON.stringify(one) === JSON.stringify(other));
