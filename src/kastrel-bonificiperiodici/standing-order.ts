import type { Order } from '../kastrel-orders/order/order';

/** A transfer that repeats by itself, as the server keeps it. */
export interface StandingOrder extends Pick<Order, 'id' | 'condivisione'> {
  readonly ordinante?: { readonly contoAddebito?: number | string | null } | null;
  readonly beneficiario?: { readonly anagrafica?: string | null; readonly codiceIban?: string | null } | null;
  readonly destinatario?: {
    readonly denominazioneBanca?: string | null;
    readonly denominazioneSportello?: string | null;
  } | null;
  readonly descrizioneMotivazioneOrdine?: string | null;
  readonly disposizione?: {
    readonly codiceDisposizione?: string | number | null;
    readonly statoDisposizione?: string | null;
    readonly descrizioneStato?: string | null;
    /** "F" for a fixed amount, "V" for one that varies. */
    readonly tipoImporto?: string | null;
    readonly importoBase?: number | null;
    readonly commissioneOrdinante?: number | null;
    readonly dataPrimaRata?: string | null;
    readonly tipoPeriodo?: string | null;
    readonly descrizionePeriodo?: string | null;
    /** Whether the day is that of the payee ("AC") or of the payer ("AD"). */
    readonly tipoData?: string | null;
    readonly giornoSelezionato?: string | number | null;
    /** It ends after so many instalments ("N"), when it is revoked ("R") or on a day ("S"). */
    readonly tipoDisposizione?: string | null;
    readonly dataFineDisposizione?: string | null;
    readonly dataFineDisposizioneCli?: string | null;
    readonly numeroRateTotali?: number | null;
  } | null;
  readonly dataInizioSospensione?: string | null;
  readonly dataFineSospensione?: string | null;
}
