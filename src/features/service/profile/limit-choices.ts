import { fromCents, toCents } from '@/core/formats/money';

/** What the bank offers, in euros: every step from the lowest to the highest. */
export interface LimitRange {
  readonly min: number;
  readonly max: number;
  readonly step: number;
}

/**
 * The limits to choose from: those above what is spent already and, wherever it lies, the present one. None where the
 * bank has no steps. `atLeast`: a month has room for its days.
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
