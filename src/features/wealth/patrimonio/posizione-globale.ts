import type { ServerDate } from '@/core/formats/dates';

/** Assets that the bank manages for the customer. */
export interface Mandato {
  readonly codiceMandato?: string | null;
  readonly intestazioneMandato?: string | null;
  readonly ndgMandato?: string | number | null;
  readonly categoriaGestione?: string | null;
  readonly valutazioneMandato?: number | null;
  readonly conferimentoLiquidi?: number | null;
  readonly conferimentoTitoli?: number | null;
  readonly prelievoLiquidi?: number | null;
  readonly prelievoTitoli?: number | null;
  readonly rendimentoAnnuo?: number | null;
  readonly valutazioneIniziale?: number | null;
  readonly divisa?: string | null;
  readonly dataInizioGestione?: ServerDate;
  readonly dataRendimentoPeriodo?: ServerDate;
  readonly rendimentoPeriodo?: number | null;
  readonly dataChiusura?: ServerDate;
  /** Value of the mandate. Policies and securities have it in `controvalore`. */
  readonly controValore?: number | null;
}

/** An account, a policy, a mandate or a dossier. */
export interface Holding extends Mandato {
  readonly codiceRapporto?: string | number | null;
  readonly codiceRapportoFormattatoPerTipo?: string | null;
  readonly saldo?: number | null;
  readonly controvalore?: number | null;
  readonly utilePerditaPercentuale?: number | null;
  readonly utilePerditaEuro?: number | null;
}

/** All holdings of a kind. */
export interface Categoria {
  readonly saldoTotale?: number | null;
  readonly dataElaborazione?: ServerDate;
  readonly rapporti?: readonly Holding[] | null;
  readonly polizze?: readonly Holding[] | null;
  readonly mandati?: readonly Holding[] | null;
  readonly titoliFondi?: readonly Holding[] | null;
}

/** All assets of the customer at the bank, by category. */
export type PosizioneGlobale = Readonly<Record<string, Categoria | null>>;

/** Names of the fields that hold a category's holdings, their titles and their values. */
interface HoldingKind {
  readonly list: 'rapporti' | 'polizze' | 'mandati' | 'titoliFondi';
  readonly title: 'codiceRapportoFormattatoPerTipo' | 'intestazioneMandato';
  readonly worth: 'saldo' | 'controvalore' | 'controValore';
}

/** A category that isn't listed here shows only its total. */
export const HOLDINGS: Readonly<Record<string, HoldingKind>> = {
  liquidita: { list: 'rapporti', title: 'codiceRapportoFormattatoPerTipo', worth: 'saldo' },
  assicurazioni: { list: 'polizze', title: 'codiceRapportoFormattatoPerTipo', worth: 'controvalore' },
  patrimonioGestito: { list: 'mandati', title: 'intestazioneMandato', worth: 'controValore' },
  titoliFondi: { list: 'titoliFondi', title: 'codiceRapportoFormattatoPerTipo', worth: 'controvalore' },
};
