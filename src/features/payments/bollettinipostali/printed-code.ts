import { fromCents } from '@/core/formats/money';

/** What the code on a printed bulletin says. */
export interface PrintedCode {
  readonly numeroBollettino: string;
  /** Postal account of the payee. */
  readonly ccAccredito: string;
  readonly importo: number | null;
  readonly tipoDocumento: string;
}

/** Each field has its length before it: 18, a number of 18 digits, 12, an account of 12, 10, the cents, 3, the type. */
export function readCode(code: string): PrintedCode | null {
  const cents = code.slice(37, 46);
  return code.length < 50
    ? null
    : {
        numeroBollettino: code.slice(2, 20),
        ccAccredito: code.slice(22, 34),
        // Some leave the amount to the payer. A part of one that is misread would be another amount.
        importo: /^\d+$/.test(cents) ? fromCents(Number(cents)) || null : null,
        tipoDocumento: code.slice(47, 50),
      };
}
