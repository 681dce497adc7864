import type { ServerDate } from '@/core/formats/dates';
import type { Figure } from '../markets/quote';

export type Code = string | null | undefined;
/** One alone may come without a list around it. */
export type Codes = readonly string[] | string | null | undefined;

export interface TradedOn {
  readonly codiceMercato: string;
  readonly lottoMinimo?: Figure;
  readonly lottoSuccessivo?: Figure;
}

/** What an order can be given with, on a market and by a way of execution. */
export interface AdvancedParameters {
  readonly esecuzione?: Codes;
  readonly esecuzioneDefault?: Code;
  readonly prezzo?: Codes;
  readonly prezzoDefault?: Code;
  readonly quantita?: Codes;
  readonly quantitaDefault?: Code;
  readonly validita?: Codes;
  readonly validitaDefault?: Code;
  /** The validities that end on a day. */
  readonly validitaDataScadenza?: Codes;
  readonly validitaDataScadenzaDefault?: ServerDate;
}

/** What the bank says of a share that is to be ordered. */
export interface OrderParameters {
  readonly descTitolo?: string | null;
  readonly codiceIsin?: string | null;
  readonly saldoTitolo?: Figure;
  readonly divisa?: string | null;
  readonly quotazioni?: Readonly<
    Record<'ultimoPrezzo' | 'miglioreDenaro' | 'miglioreLettera', Figure>
  > | null;
  /** The customer may choose the market. */
  readonly mercatiSelezione?: string | null;
  readonly mercati?: readonly TradedOn[] | TradedOn | null;
  readonly mercato?: Code;
  readonly parametriAvanzati?: AdvancedParameters | null;
}
