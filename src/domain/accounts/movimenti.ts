import type { Day } from '@/core/formats/dates';
import type { ParameterMap } from '@/core/session/parameters';
import type { Rapporto, Saldo } from '@/core/session/types';

/** A debit or credit on an account. */
export interface Movimento {
  readonly dataContabile: string;
  readonly dataValuta: string;
  readonly descrizione: string;
  readonly descrizioneAggiuntiva?: string | null;
  readonly totale: number | string;
  /** "A" is a credit, "D" a debit. */
  readonly segno?: 'A' | 'D';
  /** "S" while the movement awaits confirmation. */
  readonly flagMovimentoGiorno?: string | null;
  readonly tipo: string;
  readonly causale: string;
  readonly servizioProvenienza: string;
  /** Function code of the order behind the movement, if the server knows it. */
  readonly tipologiaMovimento?: string | null;
  readonly idCategoriaPfm?: number | null;
  readonly tags?: readonly string[] | null;
  readonly nativeId?: string;
}

export interface MovimentiParametri {
  readonly parametri: ParameterMap;
  readonly rapporti: readonly { readonly rapporto: Rapporto; readonly saldo?: Saldo | null }[];
}

export interface MovimentiQuery {
  readonly dataIniziale?: Day | null;
  readonly dataFinale?: Day | null;
  readonly divisa?: string | null;
  /** Group codes, joined by ",". */
  readonly gruppi?: string | null;
  readonly importoDa?: number | null;
  readonly importoA?: number | null;
  readonly keyword?: string | null;
  readonly cartaconto?: true;
}

/** The movements of a period, and the balances at its start and end. */
export interface ElencoMovimenti {
  readonly movimenti: readonly Movimento[];
  readonly saldo: Saldo;
  readonly saldoIniziale?: number | null;
  readonly dataInizialeSaldo?: string | null;
  readonly saldoFinale?: number | null;
  readonly dataFinaleSaldo?: string | null;
  /** Pending amounts and the overdraft limit, by the server's names for them. */
  readonly partitePrenotate?: Readonly<Record<string, number | string | null>> | null;
  readonly tassoInteressi?: {
    readonly tassoAvere?: number | null;
    readonly interessiLordi?: number | null;
    readonly interessiNetti?: number | null;
    readonly dataRiferimento?: string | null;
  } | null;
  readonly cambio?: number | string | null;
}

/** A kind of movement, such as outgoing card payments. */
export interface GruppoMovimenti {
  /** Kind and sign: ends with "A" for credits or "D" for debits. */
  readonly codiceGruppo: string;
  readonly causali: readonly string[];
}

export interface DettagliQuery {
  readonly codiceRapporto: number;
  readonly causale: string;
  readonly servizioProvenienza: string;
  readonly descrizioneAggiuntiva?: string | null;
  readonly importo: number | string;
  readonly dataValuta: string;
}

/** The order behind a movement, and what the customer may still do with it. */
export interface MovementDetails {
  /** Its fields depend on the kind of order. */
  readonly disposizione?: object | null;
  readonly ripetibile?: boolean;
  readonly operazioneOneClick?: boolean;
  readonly annullabile?: boolean;
}

export type Raggruppamento = 'GIORNI' | 'SETTIMANE' | 'MESI';

export interface IstogrammaQuery {
  readonly codiceRapporto: number;
  readonly dataIniziale?: Day | null;
  readonly dataFinale?: Day | null;
  readonly raggruppamento: Raggruppamento;
  readonly divisa?: string | null;
  /** Group codes, joined by ",". */
  readonly listaGruppiMovimenti?: string | null;
  readonly caricaSoloMovimenti: true;
  readonly cartaconto?: true;
}

export interface Istogramma {
  readonly header: { readonly raggruppamento: Raggruppamento };
  /** Figures by day, week or month, in the order of the bars. */
  readonly dati: Readonly<Record<string, PeriodoIstogramma>>;
}

export interface PeriodoIstogramma {
  readonly entrate: number;
  /** Negative. */
  readonly uscite: number;
  readonly movimenti: readonly Pick<Movimento, 'descrizione' | 'totale'>[];
}

/**
 * The amount as a text with its sign in front, and the server's digits unchanged. `segno` decides the sign, because a
 * server may send debits without a minus. Without `segno`, the amount stays as the server sent it.
 */
export function importoConSegno({ totale, segno }: Pick<Movimento, 'totale' | 'segno'>): string {
  const text = `${totale}`;
  return segno ? (segno === 'D' ? '-' : '+') + text.replace(/^[+-]/, '') : text;
}
