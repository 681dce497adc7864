/** The functions of the RSA software token that links need. The token's feature provides them. */
export abstract class LinkedToken {
  abstract hasInstalledToken(): Promise<boolean>;
  /** Opens the installation of a token if this is an activation link of the bank. Ignores all other links. */
  abstract activate(link: string): Promise<void>;
  /** Shows the operation that is pending at the bank, so that the customer can approve it with the token. */
  abstract recuperaOperazioniS44(): Promise<unknown>;
}
