/** The order that has paid for a policy. */
export interface PaidPremium {
  /** The partner's code for the purchase. */
  readonly code: string;
  /** The bank's code for the order. */
  readonly transactionCode: string | number;
}

/** A record in the partner's format: Base64 of its JSON, in Latin-1 if that has all its characters, else in UTF-8. */
function encode(record: object): string {
  const text = JSON.stringify(record);
  const bytes = /[\u0100-\uffff]/.test(text) ? String.fromCharCode(...new TextEncoder().encode(text)) : text;
  return encodeURIComponent(btoa(bytes));
}

/** Address of a partner's page, with the customer's e-mail and, after a payment, the order as parameters. */
export function partnerAddress(
  base: string,
  key: string,
  email: string | null | undefined,
  paid?: PaidPremium,
): string {
  // The part behind a "#" has a query of its own.
  const sign = base.slice(base.indexOf('#') + 1).includes('?') ? '&' : '?';
  const outcome = paid && [
    // The code stays unencoded, except for characters that would end the parameter.
    `&code=${`${paid.code}`.replace(/[&#\s]/g, encodeURIComponent)}`,
    `&paymentExecuted=${encode({ transactionCode: paid.transactionCode })}`,
  ];
  return [base, sign, `user=${encode({ k: key, e: email })}`, ...(outcome ?? [])].join('');
}
