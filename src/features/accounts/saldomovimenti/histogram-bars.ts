import type { Istogramma, PeriodoIstogramma, Raggruppamento } from '@/domain/accounts/movimenti';
import { formatDate } from '@/core/formats/dates';
import { fromCents, toCents } from '@/core/formats/money';

export interface HistogramBar extends PeriodoIstogramma {
  readonly label: string;
  /** Income minus expenses. */
  readonly net: number;
}

/**
 * Labels by length of the periods. The key of a week is "2026-12-21 - 2026-12-27"; other keys begin with the day or
 * month.
 */
const LABELS: Readonly<Record<Raggruppamento, (first: string, last: string) => string>> = {
  GIORNI: (first) => formatDate(first, null, 'dd/MM'),
  SETTIMANE: (first, last) => `${formatDate(first, null, 'dd/MM')} - ${formatDate(last, null, 'dd/MM')}`,
  MESI: (first) => formatDate(`${first.slice(0, 7)}-01`, null, 'MM/yyyy'),
};

export function histogramBars({ header, dati }: Istogramma): HistogramBar[] {
  return Object.entries(dati).map(([key, period]) => {
    const [first = '', , last = ''] = key.split(' ');
    return {
      ...period,
      movimenti: period.movimenti ?? [],
      label: LABELS[header.raggruppamento]?.(first, last) ?? key,
      net: fromCents(toCents(period.entrate) + toCents(period.uscite)),
    };
  });
}
