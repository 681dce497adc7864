import type { ServerDate } from '@/core/formats/dates';
import type { StateTone } from '@/kit/list/list-entry';
import type { Figure } from '../markets/quote';

/** An order for securities that the bank has received. */
export interface Order {
  readonly idOrdine: string | number;
  readonly data: ServerDate;
  readonly dataScadenza?: ServerDate;
  readonly descTitolo: string;
  readonly codiceIsin?: string | null;
  readonly mercato?: string | null;
  readonly segno?: string | null;
  readonly quantita?: Figure;
  readonly quantitaEseguita?: Figure;
  readonly quantitaTrattata?: Figure;
  /** If false, the order is carried out at the best price. */
  readonly prezzoLimitato?: string | boolean | null;
  readonly prezzoLimite?: Figure;
  readonly prezzoMedioEsecuzione?: Figure;
  readonly controvaloreTotale?: Figure;
  readonly controvaloreTotaleDivisa?: Figure;
  readonly divisa?: string | null;
  readonly commissioniTotali?: Figure;
  readonly speseTotali?: Figure;
  readonly fase?: string | null;
  readonly parametroPrezzo?: string | null;
  readonly parametroQuantita?: string | null;
  readonly parametroTempo?: string | null;
  readonly stato: string;
  readonly revocabile?: string | null;
}

const TONES: Readonly<Record<StateTone, string>> = {
  active: 'EB EG EN EP ER ET PM',
  wrong: 'NE NP RN RS',
  off: 'AN RA RP RT ST',
  waiting: '',
};

/** Orders in any other state are pending. */
export const toneOf = (stato: string): StateTone =>
  (Object.keys(TONES) as StateTone[]).find((tone) => TONES[tone].split(' ').includes(stato)) ?? 'waiting';
