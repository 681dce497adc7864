/** A securities account as the older services send it, under the type name `ACCOUNT` like any other account. */
export interface Dossier {
  readonly idRapporto: string | number;
  /** Branch, account and progressive number: "01600-00029863-0". */
  readonly codiceTitoli: string;
  readonly codiceTitoliCompleto?: string | null;
  readonly intestazione: string;
  readonly predefinito?: boolean;
}
