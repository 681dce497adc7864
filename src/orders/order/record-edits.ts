import { effect, inject, signal, untracked } from '@angular/core';
import { AbstractControl, FormArray } from '@angular/forms';
import { RootContext, onRootEvent } from '@/core/root-context';
import { onChangeEnded } from './on-change-ended';

/**
 * The fields that the customer can edit, by name. A field comes before those that depend on it; a list counts as one
 * field.
 */
type Fields = Readonly<Record<string, AbstractControl>>;
type Values = Readonly<Record<string, unknown>>;

/**
 * Keeps the customer's edits in a form that changes a record of the bank. Once another change of the record has ended,
 * the form is filled again, except for these edits. Create the object together with the screen.
 *
 *     private readonly edits = new RecordEdits(() => this.form.controls);
 */
export class RecordEdits {
  private readonly root = inject(RootContext);
  /** The values with which the form was last filled or sent: any other value is an edit. */
  private known?: Values;
  /** Fills the form again once no summary shows; undefined if nothing is pending. */
  private readonly due = signal<(() => unknown) | undefined>(undefined);

  constructor(private readonly fields: () => Fields) {
    effect(() => {
      const refill = this.due();
      if (refill && !this.root.startOperazione()) untracked(refill);
    });
    // If the outcome is unknown, the form must show the bank's record, not what was sent. With another object in
    // `known`, `send` doesn't restore the edits.
    onRootEvent('app:order-ended', ({ isKnown }) => {
      if (!isKnown) this.known &&= { ...this.known };
    });
  }

  /** `read` fills the form again when `onChangeEnded` reports a change with this function code. */
  follow(code: () => string | undefined, read: () => unknown): void {
    onChangeEnded(code, () => this.refill(read));
  }

  /** Runs `read` once no summary is on show: what is being approved stays as it is. */
  refill(read: () => unknown): void {
    // A new function runs the effect again: the response to the former request may not contain this change yet.
    this.due.set(() => read());
  }

  /**
   * `fill` puts the record into the form. All happens at once, so a field in use keeps its focus and its text. Returns
   * false, and leaves the form alone, if a summary has opened since the request: the record loads again once it closes.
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
    // The value of a field may no longer fit another field that it depends on.
    Object.values(fields).forEach((field) => field.updateValueAndValidity());
    return true;
  }

  /** Call this after filling the form by other means than `fill`. */
  filled(): void {
    this.known = this.values();
  }

  /** Wraps the approval that sends the form's values. If it is refused or cancelled, they count as edits again. */
  async send<T>(approval: Promise<T>): Promise<T> {
    const before = this.known;
    const sent = (this.known = this.values());
    let outcome: T | undefined;
    try {
      return (outcome = await approval);
    } finally {
      // `known` is another object if the form was filled again meanwhile, or if the outcome is unknown.
      if (!outcome && this.known === sent) this.known = before;
    }
  }

  /** Whether the customer has edited any field. */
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
