/** A dossier of securities in the older services, which also call its record an `ACCOUNT`. */
export interface Dossier {
  readonly idRapporto: string | number;
  /** Branch, account and progressive number: "01600-00029863-0". */
  readonly codiceTitoli: string;
  readonly codiceTitoliCompleto?: string | null;
  readonly intestazione: string;
  readonly predefinito?: boolean;
}
