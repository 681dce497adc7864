import type { Figure } from './quote';

/** A security in a dossier. */
export interface Position {
  readonly descrizioneTitolo: string;
  readonly codiceIsin?: string | null;
  /** Code of its market. A security without one has no page. */
  readonly mercato?: string | null;
  readonly codice?: string | null;
  readonly codiceTitolo?: string | null;
  readonly divisoEmissione?: string | null;
  readonly quantita?: Figure;
  readonly prezzo?: Figure;
  /** Average purchase price. */
  readonly prezzoFiscale?: Figure;
  readonly controvaloreEuro?: Figure;
  readonly visualizzaSchedaTitolo?: string | null;
  readonly visualizzaPdfKiid?: string | null;
}
