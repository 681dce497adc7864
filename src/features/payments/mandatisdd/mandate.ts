import { Order } from '@/orders/order/order';

/** The customer lets a creditor debit an account by himself. */
export interface Mandate extends Order {
  /** The name of the account that is debited, where its list has said it. */
  readonly nomeConto?: string;
  /** A draft has a heading of its own. */
  readonly bozza?: (NonNullable<Order['bozza']> & { readonly intestazione?: string | null }) | null;
  readonly nominativoDebitore?: string | null;
  readonly schema?: string | null;
  readonly codiceMandato?: string | null;
  readonly dataInserimento?: string | null;
  readonly dataVariazione?: string | null;
  readonly stato?: MandateState | null;
  /** "R" for one that holds until it is revoked. */
  readonly tipoRelazione?: string | null;
  /** "SE" when the creditor may change the mandate by himself. */
  readonly causale?: string | null;
  readonly richiestaMandato?: string | null;
  readonly dataFirma?: string | null;
  readonly dataUltimaVariazione?: string | null;
  readonly dataCancellazione?: string | null;
  /** The same day, as an order among the movements has it. */
  readonly dataCancelazione?: string | null;
  readonly nominativoIban?: string | null;
  readonly ibanDebitore?: string | null;
  readonly bicDebitore?: string | null;
  readonly codiceIdentificativoDebitore?: string | null;
  readonly indirizzoDebitore?: string | null;
  readonly codiceFiscale?: string | null;
  readonly codiceContratto?: string | null;
  readonly codiceIdentificativoCreditore?: string | null;
  readonly nominativoCreditore?: string | null;
  readonly indirizzoCreditore?: string | null;
  readonly nomeDebitoreFinale?: string | null;
  readonly codiceIdentificativoDebitoreFinale?: string | null;
  readonly nomeCreditoreFinale?: string | null;
  readonly codiceIdentificativoCreditoreFinale?: string | null;
  readonly revocabile?: boolean | null;
  /** The mandate can be revoked now. */
  readonly annullabile?: boolean | null;
}

/** In the order in which they are offered. */
export const MANDATE_STATES = [
  'IN_ESSERE',
  'SCADUTO',
  'CANCELLATO',
  'ESAURITO',
  'NON_CONFERMATO',
  'SOSPESO',
] as const;
export type MandateState = (typeof MANDATE_STATES)[number];
