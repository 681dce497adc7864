import type { DetailRow } from '@/kit/elements/rows/detail-rows';

/** Makes the rows of a view whose labels stand in one place of the texts. */
export const detailRowFactory =
  (texts: string) =>
  (label: string, value: DetailRow['value'], format?: DetailRow['format'], more?: Partial<DetailRow>) => ({
    label: `${texts}.${label}`,
    value,
    format,
    ...more,
  });
