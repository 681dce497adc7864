import type { Day } from '@/core/formats/dates';

/** Month names that the server expects, whatever the app's language. */
const NAMES = ['GEN', 'FEB', 'MAR', 'APR', 'MAG', 'GIU', 'LUG', 'AGO', 'SET', 'OTT', 'NOV', 'DIC'];

export interface Mese {
  /** Number of months before the current one. */
  readonly id: number;
  /** Month as the server expects it, such as "MAR 2024". */
  readonly name: string;
  /** First day of the month. */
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
