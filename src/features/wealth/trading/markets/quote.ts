import type { ServerDate } from '@/core/formats/dates';
import type { InstrumentKind } from './instrument-kind';

/** A number as text, with a decimal point. */
export type Figure = string | null | undefined;

/** "A" buys and "V" sells. */
export type Side = 'A' | 'V';

export interface Market {
  readonly codice: string;
  readonly desc: string;
}

/** An instrument with the data needed to open its page. */
export interface Listed {
  /** Code of the instrument on its market. */
  readonly codice: string;
  /** Code of the market. */
  readonly mercato: string;
  readonly desc: string;
  readonly codiceIsin?: string | null;
}

export interface Instrument extends Listed {
  readonly kind: InstrumentKind;
  /** Dossier that the share was opened from, if any. */
  readonly held?: {
    readonly idRapporto: string | number;
    readonly visualizzaSchedaTitolo?: string | null;
    readonly visualizzaPdfKiid?: string | null;
  };
}

/** Prices of an instrument. Which fields are set depends on its kind. */
export interface Quote extends Listed {
  readonly data?: ServerDate;
  readonly ultimoPrezzo?: Figure;
  /** Closing price; for an exchange rate, the latest rate. */
  readonly chiusura?: Figure;
  /** In percent. */
  readonly varPerc?: Figure;
  readonly fixing?: Figure;
  /** Best price asked for a share. */
  readonly miglioreLettera?: Figure;
}

/** A quote with all details, such as the highest price of the last year. */
export type QuoteDetail = Quote & { readonly valuta?: string | null };

/** Details of an instrument that don't depend on its price. */
export interface CardRecord {
  readonly desc?: string;
  /** Shares that an index consists of. */
  readonly paniere?: readonly Listed[] | Listed;
}

/** A price from earlier today, or the closing price of a past day. */
export interface PastPrice {
  readonly data: ServerDate;
  readonly valore?: Figure;
  readonly prezzoRif?: Figure;
  readonly chiusura?: Figure;
}
