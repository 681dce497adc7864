import type { DetailRow } from '@/kit/elements/rows/detail-rows';

/** Returns a function that makes the detail rows of a view, with labels below the text key `texts`. */
export const detailRowFactory =
  (texts: string) =>
  (label: string, value: DetailRow['value'], format?: DetailRow['format'], more?: Partial<DetailRow>) => ({
    label: `${texts}.${label}`,
    value,
    format,
    ...more,
  });
