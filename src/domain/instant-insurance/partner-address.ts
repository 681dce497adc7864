/** The order that has paid for a policy. */
export interface PaidPremium {
  /** By which the partner knows the purchase. */
  readonly code: string;
  /** By which the bank knows the order. */
  readonly transactionCode: string | number;
}

/** A record in the partner's format: Base64 of its JSON, in Latin-1 if that has all its characters, else in UTF-8. */
function encode(record: object): string {
  const text = JSON.stringify(record);
  const bytes = /[\u0100-\uffff]/.test(text) ? String.fromCharCode(...new TextEncoder().encode(text)) : text;
  return encodeURIComponent(btoa(bytes));
}

/** The address of a page of the partner, which learns from it who comes and what he has paid. */
export function partnerAddress(
  base: string,
  key: string,
  email: string | null | undefined,
  paid?: PaidPremium,
): string {
  // The part behind a "#" has a query of its own.
  const sign = base.slice(base.indexOf('#') + 1).includes('?') ? '&' : '?';
  const outcome = paid && [
    // As it came, but for what would end it.
    `&code=${`${paid.code}`.replace(/[&#\s]/g, encodeURIComponent)}`,
    `&paymentExecuted=${encode({ transactionCode: paid.transactionCode })}`,
  ];
  return [base, sign, `user=${encode({ k: key, e: email })}`, ...(outcome ?? [])].join('');
}
