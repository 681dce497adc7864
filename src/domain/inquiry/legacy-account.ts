/** Type name that the older services give to the record of an account. */
export const ACCOUNT = 'kastrel.hb.ws.rapporti.rapporto';

/** An account as the older services know it. */
export interface LegacyAccount {
  readonly idRapporto: string | number;
  readonly codiceIban: string;
  /** Branch and number: "001-00000417". */
  readonly filialeConto: string;
  readonly intestazione: string;
  readonly alias?: string | null;
  readonly saldo?: string | number | null;
}
