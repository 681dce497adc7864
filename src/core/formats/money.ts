import type { Amount } from './number-format';

/** An amount in whole cents, for any computing: a number, or a text as servers write it ("1234.5"). */
export function toCents(amount: number | string): number {
  const value = Number(amount);
  // Fifteen digits are those that were written; what follows them is noise of the binary form.
  return Math.sign(value) * Math.round(Number((Math.abs(value) * 100).toPrecision(15)));
}

export function fromCents(cents: number): number {
  return cents / 100;
}

const AMOUNTS = [
  /^\d+(?:[.,]\d{1,2})?$/,
  /^[1-9]\d{0,2}(?:\.\d{3})+,\d{1,2}$/,
  /^[1-9]\d{0,2}(?:,\d{3})+\.\d{1,2}$/,
  /^[1-9]\d{0,2}(?:(?:\.\d{3}){2,}|(?:,\d{3}){2,})$/,
];

/**
 * Reads an amount as people type it, in any language: "1234,5", "1234.5", "1.234,56", "1,234.56". Null for
 * what is no amount, and for "1.234" or "1,234": it may be a thousand and more or one digit too many after
 * the decimal sign, and a payment a thousand times too high is worse than being asked to type it again.
 */
export function parseAmount(text: string): number | null {
  const typed = text.trim();
  return AMOUNTS.some((pattern) => pattern.test(typed))
    ? Number(typed.replace(/[.,](?=\d{3})/g, '').replace(',', '.'))
    : null;
}

/**
 * Reads an amount of an order, which a service may write with a comma, as people do. Null for what is no number: nobody
 * can approve it.
 */
export function readAmount(amount: Amount): number | null {
  const text = `${amount ?? ''}`.trim();
  const value = text.includes(',') ? parseAmount(text) : text ? Number(text) : null;
  return Number.isFinite(value) ? value : null;
}

/** Reads an amount that the server wrote for people to read, in the Italian way: "1.000" is a thousand. */
export function readItalianAmount(text: number | string | null | undefined): number {
  return typeof text === 'number' ? text : Number((text ?? '').replaceAll('.', '').replace(',', '.'));
}
