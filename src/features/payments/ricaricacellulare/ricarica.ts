import type { Order, OrderParameters } from '@/orders/order/order';

/** A phone top-up, as it is sent to the check and as it comes back. */
export interface Ricarica extends Order {
  /** Id of the account to debit. */
  readonly codiceRapporto?: number;
  /** Code of the operator. */
  readonly codiceSia?: string | null;
  readonly nomeGestore?: string | null;
  readonly numeroCellulare?: string | null;
  readonly nomeBeneficiario?: string | null;
  /** In answers what the phone gets; in what is sent all that the account pays. */
  readonly taglioRicarica?: number | null;
  /** All that the account pays. */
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
  /** What the phone gets. */
  readonly importo: number;
  readonly divisa?: string | null;
  /** What the account pays for it. */
  readonly totaleAddebito: number;
}

export interface RicaricaParameters extends OrderParameters {
  readonly gestori: readonly Gestore[];
}
