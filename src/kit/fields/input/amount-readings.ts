/** The digits on both sides of a sign that may part thousands as well as decimals. */
const partsOf = (typed: string) => /^([1-9]\d{0,2})([.,])(\d{3})$/.exec(typed.trim())?.slice(1) ?? [];

/**
 * "1.250" may be a thousand and more, or have a digit too many after the decimal sign: both amounts, as servers write
 * them. Nothing for any other text.
 */
export function amountReadings(typed: string): readonly string[] {
  const [whole, , rest] = partsOf(typed);
  return whole && rest ? [`${whole}${rest}.00`, `${whole}.${rest.slice(0, 2)}`] : [];
}

/** The same of a number with any decimals. One written with the `decimalSign` is clear. */
export function numberReadings(typed: string, decimalSign?: string): readonly string[] {
  const [whole, sign, rest] = partsOf(typed);
  return whole && rest && sign !== decimalSign ? [`${whole}${rest}`, `${whole}.${rest}`] : [];
}
