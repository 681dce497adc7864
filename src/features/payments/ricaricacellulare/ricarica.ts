import type { Order, OrderParameters } from '@/orders/order/order';

/** A phone top-up, both as sent to the server's check and as returned by it. */
export interface Ricarica extends Order {
  /** Id of the account to debit. */
  readonly codiceRapporto?: number;
  /** Code of the operator. */
  readonly codiceSia?: string | null;
  readonly nomeGestore?: string | null;
  readonly numeroCellulare?: string | null;
  readonly nomeBeneficiario?: string | null;
  /** In requests and drafts the total that the account pays, in other responses the amount that the phone gets. */
  readonly taglioRicarica?: number | null;
  /** The total that the account pays. */
  readonly totaleAddebito?: number | null;
  readonly statoRicarica?: string | null;
  readonly dataEsecuzione?: string | null;
  readonly dataContabile?: string | null;
  readonly dataOraRisposta?: string | null;
  readonly idOperazione?: string | number | null;
  readonly commissioniOperazione?: number | null;
  readonly commissioniServizio?: number | null;
  readonly revocabile?: boolean;
  readonly annullabile?: boolean;
}

export interface Gestore {
  readonly denominazione: string;
  readonly codiceSia: string;
}

export interface TaglioRicarica {
  /** The amount that the phone gets. */
  readonly importo: number;
  readonly divisa?: string | null;
  /** The total that the account pays. */
  readonly totaleAddebito: number;
}

export interface RicaricaParameters extends OrderParameters {
  readonly gestori: readonly Gestore[];
}
