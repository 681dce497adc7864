/** The RSA software token, as far as a link needs it. Its feature provides it. */
export abstract class LinkedToken {
  abstract hasInstalledToken(): Promise<boolean>;
  /** Opens the approval of the operation that waits for the token. */
  abstract recuperaOperazioniS44(): Promise<unknown>;
}
