import { fromCents, toCents } from '../kastrel-core/formats/money';
import type { F24Row } from './f24';

/** Orders made elsewhere may hold an amount as it was typed. */
export function calculateValue(value: F24Row['importoDebito'] | undefined): number {
  return typeof value === 'string' ? Number(value.replace(',', '.')) || 0 : (value ?? 0);
}

/** What is to pay in all, which credits may lower to nothing and below. */
export function calculateTotalAmount(rows: readonly Partial<F24Row>[]): string {
  const cents = (value: F24Row['importoDebito'] | undefined) => toCents(calculateValue(value));
  const sum = rows.reduce(
    (total, { importoDebito, importoCredito, detrazione }) =>
      total + cents(importoDebito) - cents(importoCredito) - cents(detrazione),
    0,
  );
  return fromCents(sum).toFixed(2);
}
