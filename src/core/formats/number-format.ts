import { memoize } from './memoize';

/** A number, or a text as servers write it ("-1234.5"). */
export type Amount = number | string | null | undefined;

/** That of `TranslateService`, or a whole locale; Italian where there is none yet. */
export type Language = string | null;

const formatter = memoize(
  (language: string, decimals: number) =>
    new Intl.NumberFormat(language, {
      minimumFractionDigits: decimals,
      maximumFractionDigits: decimals,
      useGrouping: true,
      signDisplay: 'never',
    }),
);

/**
 * A number with that many decimals, by default those that it is written with; the empty text for what is no number.
 * It is rounded by its written digits, and what rounds to zero is not negative.
 */
export function formatNumber(
  amount: Amount,
  language: Language,
  decimals = writtenDecimals(amount) ?? 0,
  minus = '-',
  plus = '',
): string {
  const text = `${amount ?? ''}`.trim();
  if (!text || !Number.isFinite(Number(text))) {
    return '';
  }
  const digits = formatter(language ?? 'it', Math.min(decimals, 20)).format(text as `${number}`);
  return (text.startsWith('-') && /[1-9]/.test(digits) ? minus : plus) + digits;
}

/** How many digits follow the decimal point; undefined without a point. */
export function writtenDecimals(amount: Amount): number | undefined {
  const text = `${amount}`;
  const point = text.indexOf('.');
  return point > 0 ? text.length - point - 1 : undefined;
}
