import type { Conto } from '@/orders/order/order-kind';
import type { Order } from '@/orders/order/order';

type Id = string | number;

export interface StatoUtente {
  /** The circuit knows the customer by it for as long as his session lasts. */
  readonly idSessioneChiamante: Id;
  /** He is a member. */
  readonly attivazioneP2P: boolean;
}

/** An account of the customer that the circuit pays into, and may take from. */
export interface ServizioOperativo {
  readonly idServizio: Id;
  readonly idStrumento: Id;
  readonly iban: string;
  /** What he pays leaves this one. */
  readonly defaultInvio: boolean;
}

/** How much he may spend at once (SP), a day (G) or a month (M), in whole euros. */
export interface Soglia {
  readonly tipoSoglia: string;
  readonly sogliaMinima: number | string;
  readonly sogliaMassima: number | string;
  readonly sogliaImpostata: number | string;
}

/** A checked operation on the membership, which waits for its approval. */
export interface DaAutorizzare {
  readonly id: {
    readonly codiceDisposizione: Id;
    /** Function code. */
    readonly funzione?: string;
  };
}

/** With it the customer starts the circuit's own app. */
export interface CodiceAttivazione {
  readonly codice?: string | null;
  /** Opens the app. */
  readonly deepLink?: string | null;
  readonly dataScadenzaToken?: string | null;
}

/** Money for whoever has a phone number. */
export interface JiffyPayment extends Order {
  /** Of the account that pays; in an answer, of the one that is paid. */
  readonly iban?: string | null;
  readonly numeroTelefonoDestinatario?: string | null;
  /** As the circuit knows him. */
  readonly nominativoDestinatario?: string | null;
  readonly causale?: string | null;
  readonly dataEsecuzione?: string | null;
  readonly commissione?: null;
  readonly idPagamento?: Id | null;
}

/** A payment that has left an account or come into it. */
export interface Transazione {
  readonly idPagamento?: Id | null;
  readonly dataEsecuzione?: string | null;
  readonly tipoPagamento?: string | null;
  readonly statoPagamento?: string | null;
  readonly importo?: number | string | null;
  readonly causale?: string | null;
  readonly nominativoMittente?: string | null;
  readonly numeroTelefonoMittente?: string | null;
  readonly nominativoBeneficiario?: string | null;
  readonly numeroTelefonoBeneficiario?: string | null;
  /** Of the account that is paid. */
  readonly iban?: string | null;
}

/** What the customer pays from: one of his accounts, or another one, whose `id` is its IBAN. */
export type PayingAccount = Pick<Conto, 'label' | 'iban'> & { readonly id: Id };

/** The account that the circuit names, which may be none of those listed; the first one until it names any. */
export function getDefaultAccount<A extends Pick<PayingAccount, 'iban'>>(
  services: readonly ServizioOperativo[],
  accounts: readonly A[],
  another: (iban: string) => A,
): A | null {
  const ibans = services.filter(({ defaultInvio }) => defaultInvio).map(({ iban }) => iban);
  const known = accounts.find(({ iban }) => ibans.includes(iban!));
  return known ?? (ibans[0] ? another(ibans[0]) : (accounts[0] ?? null));
}

/** Without its last three digits, if there are more. */
export const mascheraCelullare = (cellulare?: string | number | null) =>
  `${cellulare ?? ''}`.replace(/(.)...$/, '$1***');

/** The same of what stands before the "@". */
export const mascheraEmail = (email?: string | null) => (email ?? '').replace(/^([^@]+)[^@]{3}@/, '$1***@');
