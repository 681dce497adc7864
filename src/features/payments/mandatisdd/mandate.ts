import { Order } from '@/orders/order/order';

/** The customer's permission for a creditor to debit an account. */
export interface Mandate extends Order {
  /** Name of the account to debit, if the list has added it. */
  readonly nomeConto?: string;
  /** Only drafts have a title. */
  readonly bozza?: (NonNullable<Order['bozza']> & { readonly intestazione?: string | null }) | null;
  readonly nominativoDebitore?: string | null;
  readonly schema?: string | null;
  readonly codiceMandato?: string | null;
  readonly dataInserimento?: string | null;
  readonly dataVariazione?: string | null;
  readonly stato?: MandateState | null;
  /** "R" for recurring debits, "S" for a single one. */
  readonly tipoRelazione?: string | null;
  /** "SE" if the creditor may change the mandate without the customer. */
  readonly causale?: string | null;
  readonly richiestaMandato?: string | null;
  readonly dataFirma?: string | null;
  readonly dataUltimaVariazione?: string | null;
  readonly dataCancellazione?: string | null;
  /** In movements, the server sends `dataCancellazione` under this name. */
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
  /** Whether the mandate can still be revoked. */
  readonly annullabile?: boolean | null;
}

/** States of a mandate, in the order in which the filter and the list show them. */
export const MANDATE_STATES = [
  'IN_ESSERE',
  'SCADUTO',
  'CANCELLATO',
  'ESAURITO',
  'NON_CONFERMATO',
  'SOSPESO',
] as const;
export type MandateState = (typeof MANDATE_STATES)[number];
