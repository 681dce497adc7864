import type { Amount } from './number-format';

/** Converts an amount to whole cents, for exact calculations. A text must have the server's format ("1234.5"). */
export function toCents(amount: number | string): number {
  const value = Number(amount);
  // The first fifteen digits are those of the decimal number; the rest is binary rounding noise.
  return Math.sign(value) * Math.round(Number((Math.abs(value) * 100).toPrecision(15)));
}

export function fromCents(cents: number): number {
  return cents / 100;
}

/** `rate` is in units of the currency for one euro. Returns null without an amount or a rate. */
export function toEuros(amount: number | null | undefined, rate: number | null | undefined): number | null {
  return amount && rate ? fromCents(Math.round(toCents(amount) / rate)) : null;
}

const AMOUNTS = [
  /^\d+(?:[.,]\d{1,2})?$/,
  /^[1-9]\d{0,2}(?:\.\d{3})+,\d{1,2}$/,
  /^[1-9]\d{0,2}(?:,\d{3})+\.\d{1,2}$/,
  /^[1-9]\d{0,2}(?:(?:\.\d{3}){2,}|(?:,\d{3}){2,})$/,
];

/**
 * Reads an amount typed in any language: "1234,5", "1234.5", "1.234,56", "1,234.56". Null if the text isn't an amount,
 * and for "1.234" or "1,234", which may mean a thousand and more, or have a digit too many after the decimal sign.
 * Typing it again is better than a payment a thousand times too high.
 */
export function parseAmount(text: string): number | null {
  const typed = text.trim();
  return AMOUNTS.some((pattern) => pattern.test(typed))
    ? Number(typed.replace(/[.,](?=\d{3})/g, '').replace(',', '.'))
    : null;
}

/**
 * Reads the amount of an order, which services may also write with a comma. Null if it isn't a number: such an order
 * can't be approved.
 */
export function readAmount(amount: Amount): number | null {
  const text = `${amount ?? ''}`.trim();
  const value = text.includes(',') ? parseAmount(text) : text ? Number(text) : null;
  return Number.isFinite(value) ? value : null;
}

/** Reads an amount that the server has formatted the Italian way: "1.000" is a thousand. */
export function readItalianAmount(text: number | string | null | undefined): number {
  return typeof text === 'number' ? text : Number((text ?? '').replaceAll('.', '').replace(',', '.'));
}
