import { AbstractControl, FormArray } from '@angular/forms';

type Values = Readonly<Record<string, unknown>>;

/** An entry of a list in a form. It has a control of its own if the list is a `FormArray`. */
export interface Entry {
  readonly value: unknown;
  readonly control?: AbstractControl;
}

/** A number that is half typed is `NaN`, which differs from an empty field. */
export const isSame = (one: unknown, other: unknown): boolean =>
  Object.is(one, other) ||
  (typeof one === 'object' && typeof other === 'object' && JSON.stringify(one) === JSON.stringify(other));

/** The entries of a field; undefined if it holds no list. */
export const entriesOf = (field: AbstractControl, value: unknown = field.value): Entry[] | undefined =>
  Array.isArray(value)
    ? value.map((one, index) => ({
        value: one,
        control: field instanceof FormArray ? field.controls[index] : undefined,
      }))
    : undefined;

/**
 * Updates a list that the customer may have edited. `before` is the list as the form was filled with it, `now` the bank's
 * current one. Whatever the customer has added, removed or edited stays so; all else follows the bank.
 */
export function mergeLists(before: readonly Entry[], mine: readonly Entry[], now: readonly Entry[]): Entry[] {
  const [known, current, kept] = [byKey(before), byKey(now), byKey(mine)];
  const updated = [...kept].flatMap(([key, { value, control }]) => {
    const [old, fresh] = [known.get(key), current.get(key)];
    if (old && !fresh && isSame(old.value, value)) return [];
    return { value: old && fresh ? merge(old.value, value, fresh.value) : value, control };
  });
  const added = [...current].filter(([key]) => !known.has(key) && !kept.has(key));
  return [...updated, ...added.map(([, entry]) => entry)];
}

/** Like `mergeLists`, for plain values. */
export const mergeValues = <T>(before: readonly T[], mine: readonly T[], now: readonly T[]): T[] => {
  const [known, kept, current] = [before, mine, now].map((list) => list.map((value) => ({ value })));
  return mergeLists(known!, kept!, current!).map(({ value }) => value as T);
};

/** The fields of an entry that the customer has edited, and the bank's current values of all others. */
function merge(old: unknown, mine: unknown, now: unknown): unknown {
  if (isSame(old, mine)) return now;
  if (typeof mine !== 'object' || !mine) return mine;
  const [before, edited] = [old, mine] as Values[];
  return Object.fromEntries(
    Object.entries(now as Values).map(([name, value]) => [
      name,
      isSame(before![name], edited![name]) ? value : edited![name],
    ]),
  );
}

/** Entries by what identifies them to the bank, or by their place if nothing does. */
function byKey(entries: readonly Entry[]): ReadonlyMap<string, Entry> {
  const found = new Map<string, Entry>();
  entries.forEach((entry, index) => {
    const { known, id, mese, destinatario } = (entry.value ?? {}) as Values;
    const key = `${(known as Values | undefined)?.['seq'] ?? id ?? mese ?? destinatario ?? `place ${index}`}`;
    found.set(found.has(key) ? `${key}, place ${index}` : key, entry);
  });
  return found;
}
