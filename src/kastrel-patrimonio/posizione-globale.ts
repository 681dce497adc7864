import type { ServerDate } from '../kastrel-core/formats/dates';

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
interface Categoria {
  readonly saldoTotale?: number | null;
  readonly dataElaborazione?: ServerDate;
  readonly rapporti?: readonly Holding[] | null;
  readonly polizze?: readonly Holding[] | null;
  readonly mandati?: readonly Holding[] | null;
  readonly titoliFondi?: readonly Holding[] | null;
}

/** All that the customer has at the bank, by its kind. */
export type PosizioneGlobale = Readonly<Record<string, Categoria | null>>;

/** Of a kind that the app does not know the sum alone shows. */
export const HOLDINGS: Readonly<
  Record<string, { list: keyof Categoria & string; name: keyof Holding; worth: keyof Holding }>
> = {
  liquidita: { list: 'rapporti', name: 'codiceRapportoFormattatoPerTipo', worth: 'saldo' },
  assicurazioni: { list: 'polizze', name: 'codiceRapportoFormattatoPerTipo', worth: 'controvalore' },
  patrimonioGestito: { list: 'mandati', name: 'intestazioneMandato', worth: 'controValore' },
  titoliFondi: { list: 'titoliFondi', name: 'codiceRapportoFormattatoPerTipo', worth: 'controvalore' },
};
