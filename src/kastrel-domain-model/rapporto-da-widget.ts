/** In place of an account's id and IBAN. */
export const ALL_ACCOUNTS = 'TUTTI';

/** The account that the customer looked at on the home. */
export interface RapportoDaWidget {
  readonly id: number | typeof ALL_ACCOUNTS;
  /** Its IBAN. */
  readonly label: string;
}
