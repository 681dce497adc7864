import type { Order, OrderParameters } from '@/orders/order/order';

/** The instalment of one month. */
export interface Rata {
  readonly giorno?: number | null;
  /** 1 for January. */
  readonly mese: number;
  readonly importo?: number | null;
}

export interface Disposizione {
  readonly codiceDisposizione?: string | number | null;
  /** "A" active, "S" suspended, "R" revoked, "C" closed, "D" cancelled, "E" wrong. */
  readonly statoDisposizione?: string | null;
  readonly descrizioneStato?: string | null;
  /** "F" for a fixed amount, "V" for one that varies. */
  readonly tipoImporto?: string | null;
  readonly importoBase?: number | null;
  readonly commissioneOrdinante?: number | null;
  readonly dataPrimaRata?: string | null;
  /** "F" for a fixed period, "V" for a choice of months. */
  readonly tipoPeriodo?: string | null;
  readonly periodo?: string | null;
  readonly descrizionePeriodo?: string | null;
  /** Whether the day is when the payee is credited ("AC") or the payer is debited ("AD"). */
  readonly tipoData?: string | null;
  readonly giornoSelezionato?: string | number | null;
  /** Sent counted from 0. Some servers return it counted from 1, so it is never read. */
  readonly meseSelezionato?: number | null;
  readonly annoSelezionato?: number | null;
  /** The order pays at the end of the month. `flagFineMese` is used if the first payment sets the day of the month. */
  readonly fineMese?: boolean | null;
  readonly flagFineMese?: boolean | null;
  /** The order ends after a number of instalments ("N"), when it is revoked ("R") or on a day ("S"). */
  readonly tipoDisposizione?: string | null;
  readonly dataFineDisposizione?: string | null;
  readonly dataFineDisposizioneCli?: string | null;
  readonly numeroRateTotali?: number | null;
  readonly tabellaRate?: readonly Rata[] | null;
  readonly motivazioneOrdine?: string | null;
}

/** A standing order, as the server stores it. */
export interface StandingOrder extends Order {
  /** Name of the account to debit, if the list has added it. */
  readonly nomeConto?: string;
  readonly ordinante?: {
    readonly contoAddebito?: number | string | null;
    readonly codiceIban?: string | null;
    readonly anagrafica?: string | null;
  } | null;
  readonly beneficiario?: {
    readonly anagrafica?: string | null;
    readonly tipoCoordinate?: null;
    readonly codiceIban?: string | null;
    readonly codiceBic?: string | null;
  } | null;
  readonly destinatario?: {
    readonly denominazioneBanca?: string | null;
    readonly denominazioneSportello?: string | null;
    readonly codiceBic?: string | null;
  } | null;
  /** Set only if the order comes from a search or from a change. */
  readonly causale?: string | null;
  readonly dataEsecuzione?: unknown;
  readonly descrizioneMotivazioneOrdine?: string | null;
  readonly disposizione?: Disposizione | null;
  readonly dataInserimento?: string | null;
  /** Set while the bank is processing the order, which allows no changes meanwhile. */
  readonly semaforo?: unknown;
  readonly dataInserimentoRevoca?: string | null;
  readonly dataInizioSospensione?: string | null;
  readonly dataFineSospensione?: string | null;
}

/** Texts of the bank by code, in the order in which they are offered. */
export type Texts = Readonly<Record<string, string>>;

export interface StandingOrderParameters extends OrderParameters {
  readonly tipoImporto?: Texts | null;
  readonly tipoPeriodo?: Texts | null;
  readonly periodo?: Texts | null;
  readonly statiAttivi?: Texts | null;
  readonly statiStorici?: Texts | null;
  /** Function code under which a change is approved. */
  readonly FUNZIONE_MODIFICA?: string;
}

/** A payment that a standing order has made. */
export interface MovimentoContabile {
  readonly dataInserimento?: string | null;
  readonly dataValuta?: string | null;
  readonly importoMovimento?: number | null;
  readonly divisa?: string | null;
  /** "EVAS" if the payment was made, "ANNU" if it was cancelled. */
  readonly funzioneMovimento?: string | null;
  readonly anagraficaOrdinante?: string | null;
  readonly intestazione?: string | null;
  readonly anagraficaBeneficiario?: string | null;
  readonly ibanBeneficiario?: string | null;
  readonly codiceBicBeneficiario?: string | null;
  readonly croOperazione?: string | null;
  readonly rapporto?: string | number | null;
}
