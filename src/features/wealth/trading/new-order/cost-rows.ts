import { serverResultToArray } from '@/core/utility/lists';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';

interface CostTable {
  readonly nome?: string | null;
  readonly colonne?: readonly string[] | string | null;
  readonly righe?: CostRow | readonly CostRow[] | null;
}

interface CostRow {
  readonly valori?: readonly string[] | string | null;
}

/** What an order costs, as the law wants it told. */
export interface CostTables {
  readonly tabelle?: readonly CostTable[] | CostTable | null;
}

/** Each table with its name above; each value beside the name of its column. */
export const costRows = ({ tabelle }: CostTables): readonly (readonly DetailRow[])[] =>
  serverResultToArray<CostTable>(tabelle).map(({ nome, colonne, righe }) => {
    const names = [colonne ?? []].flat();
    const rows = serverResultToArray<CostRow>(righe).flatMap(({ valori }) =>
      [valori ?? []].flat().map((value, index) => ({ label: names[index] ?? '', value })),
    );
    return [{ label: nome || 'trading.tabella', heading: true }, ...rows];
  });
