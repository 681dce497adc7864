import type { Day } from '@/core/formats/dates';
import type { ParameterMap } from '@/core/session/parameters';
import type { Rapporto, Saldo } from '@/core/session/types';

/** Something that came into an account or went out of it. */
export interface Movimento {
  readonly dataContabile: string;
  readonly dataValuta: string;
  readonly descrizione: string;
  readonly descrizioneAggiuntiva?: string | null;
  readonly totale: number | string;
  /** "A" came in, "D" went out. */
  readonly segno?: 'A' | 'D';
  /** "S" while it is still to be confirmed. */
  readonly flagMovimentoGiorno?: string | null;
  readonly tipo: string;
  readonly causale: string;
  readonly servizioProvenienza: string;
  /** Function code of the order behind it, where the server knows it. */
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
  /** Codes, joined by ",". */
  readonly gruppi?: string | null;
  readonly importoDa?: number | null;
  readonly importoA?: number | null;
  readonly keyword?: string | null;
  readonly cartaconto?: true;
}

/** The movements of a period and what the account held at its ends. */
export interface ElencoMovimenti {
  readonly movimenti: readonly Movimento[];
  readonly saldo: Saldo;
  readonly saldoIniziale?: number | null;
  readonly dataInizialeSaldo?: string | null;
  readonly saldoFinale?: number | null;
  readonly dataFinaleSaldo?: string | null;
  /** Amounts by the name of what is booked. */
  readonly partitePrenotate?: Readonly<Record<string, number | string | null>> | null;
  readonly tassoInteressi?: {
    readonly tassoAvere?: number | null;
    readonly interessiLordi?: number | null;
    readonly interessiNetti?: number | null;
    readonly dataRiferimento?: string | null;
  } | null;
  readonly cambio?: number | string | null;
}

/** A kind of movement, such as payments by card that went out. */
export interface GruppoMovimenti {
  /** Ends with the sign, "A" or "D". */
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

/** The order behind a movement, and what may still be done with it. */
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
  /** Codes, joined by ",". */
  readonly listaGruppiMovimenti?: string | null;
  readonly caricaSoloMovimenti: true;
  readonly cartaconto?: true;
}

export interface Istogramma {
  readonly header: { readonly raggruppamento: Raggruppamento };
  /** By day, week or month, in the order of the bars. */
  readonly dati: Readonly<Record<string, PeriodoIstogramma>>;
}

export interface PeriodoIstogramma {
  readonly entrate: number;
  /** Negative. */
  readonly uscite: number;
  readonly movimenti: readonly Pick<Movimento, 'descrizione' | 'totale'>[];
}

/**
 * The amount with its sign in front, as a text: the digits stay those that the server wrote. `segno` decides, for
 * a server may write what went out without a minus.
 */
export function importoConSegno({ totale, segno }: Pick<Movimento, 'totale' | 'segno'>): string {
  const text = `${totale}`;
  return segno ? (segno === 'D' ? '-' : '+') + text.replace(/^[+-]/, '') : text;
}
