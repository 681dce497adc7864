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

/** Costs of an order, which the bank must show by law. */
export interface CostTables {
  readonly tabelle?: readonly CostTable[] | CostTable | null;
}

/** Rows of each table: its name as a heading, then each value with the name of its column. */
export const costRows = ({ tabelle }: CostTables): readonly (readonly DetailRow[])[] =>
  serverResultToArray<CostTable>(tabelle).map(({ nome, colonne, righe }) => {
    const names = [colonne ?? []].flat();
    const rows = serverResultToArray<CostRow>(righe).flatMap(({ valori }) =>
      [valori ?? []].flat().map((value, index) => ({ label: names[index] ?? '', value })),
    );
    return [{ label: nome || 'trading.tabella', heading: true }, ...rows];
  });
