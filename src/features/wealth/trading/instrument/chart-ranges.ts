import { Day, addDays, formatDate } from '@/core/formats/dates';
import type { Language } from '@/core/formats/number-format';
import type { Figure, PastPrice } from '../markets/quote';

export interface ChartRange {
  /** Last part of its text key. */
  readonly id: string;
  /** What the market must tell for it: the prices of today, or of past days. */
  readonly source: 'intraday' | 'quotazioniStoriche';
  /** Minutes of today, days of the past. */
  readonly length: number;
  /** How a point is named. */
  readonly pattern: string;
}

export const CHART_RANGES: readonly ChartRange[] = [
  { id: '1Ora', source: 'intraday', length: 60, pattern: 'HH:mm' },
  { id: '4Ore', source: 'intraday', length: 240, pattern: 'HH:mm' },
  { id: '1Giorno', source: 'intraday', length: 1440, pattern: 'HH:mm' },
  { id: '1Settimana', source: 'quotazioniStoriche', length: 7, pattern: 'dd/MM' },
  { id: '1Mese', source: 'quotazioniStoriche', length: 30, pattern: 'dd/MM' },
  { id: '1Anno', source: 'quotazioniStoriche', length: 365, pattern: 'MM/yyyy' },
];

const MINUTE_MS = 60_000;

/** The prices of the latest minutes, out of those of the whole day. */
export function latestPrices(
  prices: readonly PastPrice[],
  minutes: number,
  now = Date.now(),
): readonly PastPrice[] {
  return prices.filter(({ data }) => {
    const time = new Date(data ?? NaN).getTime();
    return time >= now - minutes * MINUTE_MS && time < now;
  });
}

export const firstDay = ({ length }: ChartRange, today: Day): Day => addDays(today, -length);

interface ChartPoint {
  readonly label: string;
  readonly value: number;
}

/** What is drawn: a price of zero, or one that cannot be read, is none. */
export function chartPoints(
  prices: readonly PastPrice[],
  read: (price: PastPrice) => Figure,
  { pattern }: ChartRange,
  language: Language,
): readonly ChartPoint[] {
  return prices
    .map((price) => ({ label: formatDate(price.data, language, pattern), value: Number(read(price)) }))
    .filter(({ value }) => value);
}
