/** A dossier, as the trading services know it. */
export interface TradingAccount {
  readonly idRapporto: string | number;
  /** Branch, account and progressive number: "001-00000417-0". */
  readonly codiceTitoli: string;
  readonly codiceTitoliCompleto?: string | null;
  readonly intestazione: string;
  readonly predefinito?: boolean;
  readonly balance?: { readonly saldoDisponibile?: string | null };
}
