import type { Day } from '@/core/formats/dates';

/** As the server knows the months, whatever the language of the app. */
const NAMES = ['GEN', 'FEB', 'MAR', 'APR', 'MAG', 'GIU', 'LUG', 'AGO', 'SET', 'OTT', 'NOV', 'DIC'];

export interface Mese {
  /** Months before this one. */
  readonly id: number;
  /** What the server is asked for: "MAR 2024". */
  readonly name: string;
  /** A day of it. */
  readonly day: Day;
}

/** The month of a day and the eleven before it. */
export function lastMonths(today: Day): readonly Mese[] {
  const [year, month] = today.split('-').map(Number) as [number, number];
  return NAMES.map((_, id) => {
    const first = new Date(Date.UTC(year, month - 1 - id));
    return {
      id,
      name: `${NAMES[first.getUTCMonth()]} ${first.getUTCFullYear()}`,
      day: first.toISOString().slice(0, 10) as Day,
    };
  });
}
