/** An IBAN of any country but Italy, whose tax numbers look similar, as it is usually written. */
const FOREIGN_IBAN = /\b(?!IT)[A-Z]{2}\d{2}(?:\s?[A-Z\d]){11}/i;

/**
 * How IBANs begin, without blanks and punctuation. Also finds those that are written in other ways, or in a refused
 * text that the field has put into groups of four. The patterns are strict, because texts also contain dates, amounts,
 * phone numbers and tax codes. Some customers type the letter O instead of a zero.
 */
const COMPACT_IBANS = [
  /(IT|SM)\d\d[A-Z][\dO]{5}/i,
  /(BG|GB|IE|LV|MT|NL|PK|RO)\d\d[A-Z]{4}[A-Z\d]{0,6}\d{10}/i,
  /(CH|KZ|MD|MK|XK)\d\d[A-Z\d]{14}/i,
  /(BE|SI56|(AD|AE|AL|AT|BA|BR|CY|CZ|DE|DK|EE|EG|ES|FI|FR|GR|HR|HU|LT|LU|MC|PL|PT|RS|SE|SK|TN|TR|UA)\d\d)\d{14}/i,
];

/**
 * The Italian IBAN in a text that the app shares, such as "Nome: …, IBAN: IT60…". Any other text stays unchanged, also
 * one with several IBANs: only the customer knows which one is right.
 */
export function sharedIban(text: string): string {
  const [, iban] = /IBAN\W+(IT(?:\s?[A-Z\d]){25})(?!\w|\s\d)/i.exec(text) ?? [];
  const rest = text.replace(iban ?? '', '');
  const compact = rest.replace(/[\W_]/g, '');
  const hasAnother = FOREIGN_IBAN.test(rest) || COMPACT_IBANS.some((pattern) => pattern.test(compact));
  return iban && !hasAnother ? iban : text;
}
