import { fromCents, parseAmount, readItalianAmount, toCents } from '@/core/formats/money';
import type { F24, F24Row } from './f24';

/** Orders made elsewhere may hold an amount as it was typed: "12.50", "12,50" or "1.250,00". */
export function calculateValue(value: F24['saldoFinale']): number {
  if (typeof value !== 'string') return value ?? 0;
  const [, minus, text = ''] = /^\s*(-?)(.*)$/.exec(value) ?? [];
  const amount = parseAmount(text) ?? (readItalianAmount(text) || 0);
  return minus ? -amount : amount;
}

/** The total to pay. Credits can make it zero or negative. */
export function calculateTotalAmount(rows: readonly Partial<F24Row>[]): string {
  const cents = (value: F24Row['importoDebito'] | undefined) => toCents(calculateValue(value));
  const sum = rows.reduce(
    (total, { importoDebito, importoCredito, detrazione }) =>
      total + cents(importoDebito) - cents(importoCredito) - cents(detrazione),
    0,
  );
  return fromCents(sum).toFixed(2);
}
