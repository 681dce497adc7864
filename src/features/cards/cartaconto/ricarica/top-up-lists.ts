import type { ServerDate } from '@/core/formats/dates';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { TopUp, TopUpState, rowsOf } from './top-up-kinds';

/** One that was sent. The service of the prepaid cards has names of its own for day, number, total and state. */
export interface ListedTopUp extends TopUp {
  readonly dataRicarica?: ServerDate;
  readonly dataAutorizzazione?: ServerDate;
  readonly numeroCarta?: string | null;
  readonly importoOperazione?: number | string | null;
  readonly importoCommissioni?: number | string | null;
  readonly stato?: string | null;
  readonly esito?: string | null;
}

/** All in which the lists of the three kinds of card differ. */
export interface TopUpListKind {
  /** The screen that makes a new one. */
  readonly nuova: TopUpState;
  readonly type: string;
  /** Name under which the session keeps what was read. */
  readonly key: string;
  /** For which the bank sets the period that the list begins with. */
  readonly area: string;
  /** Where the texts of the list stand, and those of the states, unless they come as texts. */
  readonly texts: string;
  readonly states?: string;
  /** By default a top-up shows as among the movements, with what can be done with it. */
  readonly rows?: (topUp: ListedTopUp) => readonly DetailRow[];
}

const HB = 'kastrel.hb.ws';

export const TOP_UP_LISTS = {
  'logged.norvel-ricarica.elenco': {
    nuova: 'logged.norvel-ricarica.nuova',
    type: `${HB}.norvel2ricarica.norvelRicarica`,
    key: 'NorvelRicaricaServices_getRicariche',
    area: 'NORVEL.RICARICA',
    texts: 'norvel.ricarica',
    states: 'norvel.ricarica',
    rows: rowsOf<ListedTopUp>('norvel.movimenti', {
      rapportoAddebito: 'rapporto',
      dataRicarica: 'dataRicarica',
      numeroCarta: 'pan',
      importo: 'importoOperazione',
      commissioniOperazione: 'importoCommissioni',
      totaleDaPagare: 'importoTotale',
      stato: 'stato',
    }),
  },
  'logged.cartaconto.ricarica.elenco': {
    nuova: 'logged.cartaconto.ricarica.nuova',
    type: `${HB}.cartacontoricarica.cartaContoRicarica`,
    key: 'CartaContoRicaricaServices_getRicariche',
    area: 'CARTACONTO.RICARICA',
    texts: 'cartaconto.ricarica',
    states: 'cartaconto.ricarica.stato',
  },
  'logged.cartavelmo.ricarica.elenco': {
    nuova: 'logged.cartavelmo.ricarica.nuova',
    type: `${HB}.ricaricacarta.ricaricaCarta`,
    key: 'CartaVelmoRicaricaServices_getRicariche',
    area: 'CARTAVELMO.RICARICA',
    texts: 'cartavelmo.ricarica',
    rows: rowsOf<ListedTopUp>('cartavelmo.ricarica', {
      numeroCartaPAN: 'pan',
      dataAutorizzazione: 'dataAutorizzazione',
      stato: 'stato',
      importo: 'importo',
      commissioneOperazione: 'commissioneOperazione',
      commissioneServizio: 'commissioneServizio',
      importoTotale: 'totaleAddebito',
    }),
  },
} satisfies Readonly<Record<string, TopUpListKind>>;

export type TopUpListState = keyof typeof TOP_UP_LISTS;
