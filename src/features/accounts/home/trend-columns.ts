/** Number of months that fit on a phone. */
const MONTHS = 6;

export interface TrendColumn {
  readonly day: string;
  readonly balance: number;
}

/** The latest balances, oldest first. The server sends the latest one first. */
export function trendColumns(saldo: Readonly<Record<string, number>>): readonly TrendColumn[] {
  return Object.entries(saldo)
    .slice(0, MONTHS)
    .reverse()
    .map(([day, balance]) => ({ day, balance }));
}
