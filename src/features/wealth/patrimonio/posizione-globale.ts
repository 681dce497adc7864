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
  /** Spelt otherwise than that of policies and securities. */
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

/** All that the customer has at the bank, by its kind. */
export type PosizioneGlobale = Readonly<Record<string, Categoria | null>>;

/** The fields that hold them, and what each is called and worth. */
interface HoldingKind {
  readonly list: 'rapporti' | 'polizze' | 'mandati' | 'titoliFondi';
  readonly title: 'codiceRapportoFormattatoPerTipo' | 'intestazioneMandato';
  readonly worth: 'saldo' | 'controvalore' | 'controValore';
}

/** Of a kind that is not here only the sum shows. */
export const HOLDINGS: Readonly<Record<string, HoldingKind>> = {
  liquidita: { list: 'rapporti', title: 'codiceRapportoFormattatoPerTipo', worth: 'saldo' },
  assicurazioni: { list: 'polizze', title: 'codiceRapportoFormattatoPerTipo', worth: 'controvalore' },
  patrimonioGestito: { list: 'mandati', title: 'intestazioneMandato', worth: 'controValore' },
  titoliFondi: { list: 'titoliFondi', title: 'codiceRapportoFormattatoPerTipo', worth: 'controvalore' },
};
