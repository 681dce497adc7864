const IBANS = /\b[A-Z]{2}\d{2}(?:\s?[A-Z\d]){11}/gi;

/**
 * The Italian IBAN in a text that the app shares, such as "Nome: …, IBAN: IT60…". Any other text stays unchanged, also
 * one with several IBANs: only the customer knows which one is right.
 */
export function sharedIban(text: string): string {
  const [, iban] = /IBAN\W+(IT(?:\s?[A-Z\d]){25})(?!\w|\s\d)/i.exec(text) ?? [];
  return iban && text.match(IBANS)?.length === 1 ? iban : text;
}
