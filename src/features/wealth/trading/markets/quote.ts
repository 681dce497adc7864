import type { ServerDate } from '@/core/formats/dates';
import type { InstrumentKind } from './instrument-kind';

/** A number, written with a point. */
export type Figure = string | null | undefined;

/** What is bought, and what is sold. */
export type Side = 'A' | 'V';

export interface Market {
  readonly codice: string;
  readonly desc: string;
}

/** An instrument, as whatever leads to its page knows it. */
export interface Listed {
  /** Its code on that market. */
  readonly codice: string;
  /** Code of the market. */
  readonly mercato: string;
  readonly desc: string;
  readonly codiceIsin?: string | null;
}

export interface Instrument extends Listed {
  readonly kind: InstrumentKind;
  /** Of a share that the page of a dossier leads to. */
  readonly held?: {
    readonly idRapporto: string | number;
    readonly visualizzaSchedaTitolo?: string | null;
    readonly visualizzaPdfKiid?: string | null;
  };
}

/** What an instrument costs. Which fields there are depends on its kind. */
export interface Quote extends Listed {
  readonly data?: ServerDate;
  readonly ultimoPrezzo?: Figure;
  /** Of an exchange rate: the latest one. */
  readonly chiusura?: Figure;
  /** In percent. */
  readonly varPerc?: Figure;
  readonly fixing?: Figure;
  /** Best price asked for a share. */
  readonly miglioreLettera?: Figure;
}

/** A quote with all that is known of it, such as the highest price of a year. */
export type QuoteDetail = Quote & { readonly valuta?: string | null };

/** What an instrument is. */
export interface CardRecord {
  readonly desc?: string;
  /** Of an index: the shares that it is made of. */
  readonly paniere?: readonly Listed[] | Listed;
}

/** A price of the past: of a moment of today, or of the end of a day. */
export interface PastPrice {
  readonly data: ServerDate;
  readonly valore?: Figure;
  readonly prezzoRif?: Figure;
  readonly chiusura?: Figure;
}
