const ANY_IBAN = /\b[A-Z]{2}\s?\d{2}(?:\s?[A-Z\d]){11}/i;

/**
 * The Italian IBAN in a text that the app shares, such as "Nome: …, IBAN: IT60…". Any other text stays unchanged, also
 * one with several IBANs: only the customer knows which one is right.
 */
export function sharedIban(text: string): string {
  const [, iban] = /IBAN\W+(IT(?:\s?[A-Z\d]){25})(?!\w|\s\d)/i.exec(text) ?? [];
  return iban && !ANY_IBAN.test(text.replace(iban, '')) ? iban : text;
}
