import type { HttpParams } from '@angular/common/http';
import type { Day } from '@/core/formats/dates';

/** Converts a date such as "12/24/2026". */
export const fromAmericanDay = (text: string | null) =>
  (text ?? '').replace(/(\d+)\/(\d+)\/(\d+)/, '$3-$1-$2') as Day;

/** The requested page of a list. */
export function pageOf<T>(items: readonly T[], params: HttpParams): readonly T[] {
  const [size = 0, page = 0] = [params.get('dimPagina'), params.get('numPagina')].map(Number);
  return items.slice((page - 1) * size, page * size);
}
