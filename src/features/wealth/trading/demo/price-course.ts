import { Day, addDays, today } from '@/core/formats/dates';

/** `prezzo` is the current price. `codice` is a number that gives each instrument its own price history. */
export interface Priced {
  readonly prezzo: string;
  readonly codice: string;
}

const MINUTE_MS = 60_000;
const DAY = 24 * 60;
/** Length of the latest trading day, in minutes. */
const SESSION = 8.5 * 60;
const STEP = 5;

const wave = (seed: number, at: number) => Math.sin(seed + at) + 0.5 * Math.sin(2.7 * seed + 2.3 * at);

/** Price a number of minutes ago. It is reproducible, and leads up to the current price. */
function priceAt({ prezzo, codice }: Priced, minutes: number): number {
  const seed = Number(codice);
  const moved = (period: number) => wave(seed, minutes / period) - wave(seed, 0);
  return Number(prezzo) * (1 + 0.004 * moved(70) + 0.01 * moved(4 * DAY) + 0.05 * moved(60 * DAY));
}

export const written = (price: number) => price.toFixed(4);

/** Today's prices, every five minutes until now. */
export function pricesOfToday(instrument: Priced) {
  return Array.from({ length: SESSION / STEP }, (_, index) => {
    const minutes = SESSION - STEP * (index + 1) + 1;
    const data = new Date(Date.now() - minutes * MINUTE_MS).toISOString();
    return { data, valore: written(priceAt(instrument, minutes)) };
  });
}

/** Closing prices of the days in a period, latest first. */
export function closings(instrument: Priced, start: Day, end: Day): { data: Day; price: string }[] {
  const days = Math.round((Date.parse(today()) - Date.parse(start)) / (DAY * MINUTE_MS));
  return Array.from({ length: days + 1 }, (_, ago) => ({
    data: addDays(today(), -ago),
    price: written(priceAt(instrument, ago * DAY)),
  })).filter(({ data }) => data <= end);
}
