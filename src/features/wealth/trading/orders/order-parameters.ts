import type { ServerDate } from '@/core/formats/dates';
import type { Figure } from '../markets/quote';

export type Code = string | null | undefined;
/** The server sends a single code as a text instead of a list. */
export type Codes = readonly string[] | string | null | undefined;

export interface TradedOn {
  readonly codiceMercato: string;
  readonly lottoMinimo?: Figure;
  readonly lottoSuccessivo?: Figure;
}

/** Options for an order. They depend on the chosen market and way of execution. */
export interface AdvancedParameters {
  readonly esecuzione?: Codes;
  readonly esecuzioneDefault?: Code;
  readonly prezzo?: Codes;
  readonly prezzoDefault?: Code;
  readonly quantita?: Codes;
  readonly quantitaDefault?: Code;
  readonly validita?: Codes;
  readonly validitaDefault?: Code;
  /** Validities for which the customer sets the last day. */
  readonly validitaDataScadenza?: Codes;
  readonly validitaDataScadenzaDefault?: ServerDate;
}

/** Data and options of a share that the customer wants to order. */
export interface OrderParameters {
  readonly descTitolo?: string | null;
  readonly codiceIsin?: string | null;
  readonly saldoTitolo?: Figure;
  readonly divisa?: string | null;
  readonly quotazioni?: Readonly<
    Record<'ultimoPrezzo' | 'miglioreDenaro' | 'miglioreLettera', Figure>
  > | null;
  /** Whether the customer may choose the market. */
  readonly mercatiSelezione?: string | null;
  readonly mercati?: readonly TradedOn[] | TradedOn | null;
  readonly mercato?: Code;
  readonly parametriAvanzati?: AdvancedParameters | null;
}
