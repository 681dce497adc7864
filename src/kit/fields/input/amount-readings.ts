/** Splits a number at a separator that may be for thousands or decimals, as in "1.250"; empty for any other text. */
const partsOf = (typed: string) => /^([1-9]\d{0,2})([.,])(\d{3})$/.exec(typed.trim())?.slice(1) ?? [];

/**
 * "1.250" may mean 1250, or 1.25 with a digit too many. Returns both amounts in the servers' format, or an empty list
 * for any other text.
 */
export function amountReadings(typed: string): readonly string[] {
  const [whole, , rest] = partsOf(typed);
  return whole && rest ? [`${whole}${rest}.00`, `${whole}.${rest.slice(0, 2)}`] : [];
}

/** Like `amountReadings`, for numbers with any decimals. A separator that is the `decimalSign` isn't ambiguous. */
export function numberReadings(typed: string, decimalSign?: string): readonly string[] {
  const [whole, sign, rest] = partsOf(typed);
  return whole && rest && sign !== decimalSign ? [`${whole}${rest}`, `${whole}.${rest}`] : [];
}
