/**
 * "1.250" may be a thousand and more, or have a digit too many after the decimal sign: both amounts, as servers write
 * them. Nothing for any other text.
 */
export function amountReadings(typed: string): readonly string[] {
  const [, whole, rest] = /^([1-9]\d{0,2})[.,](\d{3})$/.exec(typed.trim()) ?? [];
  return whole && rest ? [`${whole}${rest}.00`, `${whole}.${rest.slice(0, 2)}`] : [];
}
