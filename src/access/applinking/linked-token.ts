/** The RSA software token, as far as a link needs it. Its feature provides it. */
export abstract class LinkedToken {
  abstract hasInstalledToken(): Promise<boolean>;
  /** Any other link may be the one with which the bank has a token installed. */
  abstract activate(link: string): Promise<void>;
  /** Opens the approval of the operation that waits for the token. */
  abstract recuperaOperazioniS44(): Promise<unknown>;
}
