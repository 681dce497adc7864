import { Day, addDays, formatDate } from '@/core/formats/dates';
import type { Language } from '@/core/formats/number-format';
import type { Figure, PastPrice } from '../markets/quote';

export interface ChartRange {
  /** Last part of its text key. */
  readonly id: string;
  /** Function that the market must offer: prices of today, or of past days. */
  readonly source: 'intraday' | 'quotazioniStoriche';
  /** In minutes for today's prices, in days for those of past days. */
  readonly length: number;
  /** Date format of the labels. */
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

/** Prices of the latest minutes, selected from those of the whole day. */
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

/** Points to draw. Prices that are zero or can't be read are left out. */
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
