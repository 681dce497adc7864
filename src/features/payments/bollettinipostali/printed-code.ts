import { fromCents } from '@/core/formats/money';

/** The content of the code on a printed bulletin. */
export interface PrintedCode {
  readonly numeroBollettino: string;
  /** Postal account of the payee. */
  readonly ccAccredito: string;
  readonly importo: number | null;
  readonly tipoDocumento: string;
}

/**
 * Reads a code in which each field follows its length: 18 digits of bulletin number, 12 of postal account, 10 of amount
 * in cents, and 3 of document type. Returns null if the code is too short.
 */
export function readCode(code: string): PrintedCode | null {
  const cents = code.slice(37, 46);
  return code.length < 50
    ? null
    : {
        numeroBollettino: code.slice(2, 20),
        ccAccredito: code.slice(22, 34),
        // Zero means that the payer chooses the amount. A misread amount is left empty, too.
        importo: /^\d+$/.test(cents) ? fromCents(Number(cents)) || null : null,
        tipoDocumento: code.slice(47, 50),
      };
}
