import { Order, OrderParameters } from '@/orders/order/order';

interface Spesa {
  readonly descrizione: string;
  readonly divisa: string;
  readonly importo: number;
}

interface Valuta {
  readonly descrizione: string;
  /** A date. */
  readonly valuta: string;
}

/** A transfer abroad, both as sent to the server's check and as returned by it. */
export interface BonificoEstero extends Order {
  /** Currency of the amount. */
  readonly divisa?: string | null;
  readonly nomeBeneficiario?: string | null;
  readonly idContattoBeneficiario?: null;
  /** An IBAN, or the account number if the country has no IBANs. */
  readonly ibanBeneficiario?: string | null;
  readonly causale?: string | null;
  /** The server's code for the destination country. */
  readonly codicePaese?: string | null;
  readonly localita?: string | null;
  readonly indirizzo?: string | null;
  readonly circuitoSepa?: boolean | null;
  readonly tipoAddebito?: string | null;
  readonly datiEsecuzioneBonifico?: {
    readonly bic?: string | null;
    readonly riferimentoOperazione?: string | null;
    readonly denominazioneBanca?: string | null;
    readonly denominazioneSportello?: string | null;
    readonly importoSpese?: number | null;
    readonly importoCommissioni?: number | null;
    readonly importoTotale?: number | null;
    readonly timestampInserimento?: string | null;
    readonly dataRegolamento?: string | null;
    readonly tipoAddebito?: string | null;
  } | null;

  /** Name of the country. */
  readonly stato?: string | null;
  /** The expected exchange rate: units of the currency for one euro. */
  readonly cambioValuta?: number | null;
  readonly controvalore?: string | number | null;
  readonly spreadCambio?: string | number | null;
  readonly cambioBCE?: string | number | null;
  readonly inviato?: { readonly divisa?: string | null; readonly dataDisposizione?: string | null } | null;
  readonly spese?: readonly Spesa[] | null;
  readonly commissioni?: readonly Spesa[] | null;
  readonly valutaAddebito?: readonly Valuta[] | null;
  readonly valutaAccredito?: readonly Valuta[] | null;
}

export interface Divisa {
  readonly codice: string;
  readonly descrizione: string;
}

export interface Paese {
  /** The server's own code for the country. */
  readonly codice: string;
  readonly descrizione: string;
  readonly iso: string;
}

export interface ParametriEstero extends OrderParameters {
  readonly divise: readonly Divisa[];
  readonly paesiDestinazione: readonly Paese[];
}

/** Banks found by their name. */
export interface Sportelli {
  /** Missing if no bank was found. */
  readonly tabellaSportelli?: readonly Sportello[] | null;
}

export interface Sportello {
  readonly denominazioneBreveBanca: string;
  readonly codiceBic: string;
}
