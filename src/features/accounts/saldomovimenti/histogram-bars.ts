import type { Istogramma, PeriodoIstogramma, Raggruppamento } from '@/domain/accounts/movimenti';
import { formatDate } from '@/core/formats/dates';
import type { Language } from '@/core/formats/number-format';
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
const LABELS: Readonly<Record<Raggruppamento, (language: Language, first: string, last: string) => string>> =
  {
    GIORNI: (language, first) => formatDate(first, language, 'dd/MM'),
    SETTIMANE: (language, ...days) => days.map((day) => formatDate(day, language, 'dd/MM')).join(' - '),
    MESI: (language, first) => formatDate(`${first.slice(0, 7)}-01`, language, 'MM/yyyy'),
  };

export function histogramBars({ header, dati }: Istogramma, language: Language): HistogramBar[] {
  return Object.entries(dati).map(([key, period]) => {
    const [first = '', , last = ''] = key.split(' ');
    return {
      ...period,
      movimenti: period.movimenti ?? [],
      label: LABELS[header.raggruppamento]?.(language, first, last) ?? key,
      net: fromCents(toCents(period.entrate) + toCents(period.uscite)),
    };
  });
}
