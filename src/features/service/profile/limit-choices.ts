import { fromCents, toCents } from '@/core/formats/money';

/** Limits that the bank offers, in euros: every step from the lowest to the highest. */
export interface LimitRange {
  readonly min: number;
  readonly max: number;
  readonly step: number;
}

/**
 * Limits that the customer can choose: the bank's steps above the amount already spent, and the present limit. Empty if
 * the bank has no steps. `atLeast` is the lowest limit allowed: a monthly limit can't be below the daily one.
 */
export function limitChoices(
  range: LimitRange,
  present: number | null,
  spent: number,
  atLeast = 0,
): readonly number[] {
  const [min, max, step] = [range.min, range.max, range.step].map(toCents) as [number, number, number];
  if (!(step > 0 && max >= min)) return [];
  const steps = Array.from({ length: Math.floor((max - min) / step) + 1 }, (_, index) => min + index * step)
    .map(fromCents)
    .filter((amount) => !spent || amount > spent);
  const amounts = present == null ? steps : [...steps, present];
  return [...new Set(amounts)].filter((amount) => amount >= atLeast).sort((a, b) => a - b);
}
