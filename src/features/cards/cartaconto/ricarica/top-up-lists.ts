import type { ServerDate } from '@/core/formats/dates';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { TopUp, TopUpState, rowsOf } from './top-up-kinds';

/**
 * A sent top-up in a list. The `cartavelmo` service returns `dataAutorizzazione`, `pan`, `totaleAddebito` and `esito`
 * instead of `dataRicarica`, `numeroCarta`, `importoTotale` and `stato`.
 */
export interface ListedTopUp extends TopUp {
  readonly dataRicarica?: ServerDate;
  readonly dataAutorizzazione?: ServerDate;
  readonly numeroCarta?: string | null;
  readonly importoOperazione?: number | string | null;
  readonly importoCommissioni?: number | string | null;
  readonly stato?: string | null;
  readonly esito?: string | null;
}

/** Differences between the lists of the three kinds of card. */
export interface TopUpListKind {
  /** State of the screen that makes a new top-up. */
  readonly nuova: TopUpState;
  readonly type: string;
  /** Cache key of the list. */
  readonly key: string;
  /** Area of the bank's parameters that sets the default period of the list. */
  readonly area: string;
  /** Text key prefixes of the list and of the states. Without `states`, the service sends the state as a text. */
  readonly texts: string;
  readonly states?: string;
  /** Without it, a top-up shows the same details and actions as in the account's movements. */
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
