import type { Figure } from './quote';

/** A security in a dossier. */
export interface Position {
  readonly descrizioneTitolo: string;
  readonly codiceIsin?: string | null;
  /** Code of its market; what is on none has no page. */
  readonly mercato?: string | null;
  readonly codice?: string | null;
  readonly codiceTitolo?: string | null;
  readonly divisoEmissione?: string | null;
  readonly quantita?: Figure;
  readonly prezzo?: Figure;
  /** What it was bought for, on average. */
  readonly prezzoFiscale?: Figure;
  readonly controvaloreEuro?: Figure;
  readonly visualizzaSchedaTitolo?: string | null;
  readonly visualizzaPdfKiid?: string | null;
}
