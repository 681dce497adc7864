import { stateName } from '@/core/navigation/navigation';

/** Shares, indices and exchange rates. The addresses of the trading services contain these words. */
export type InstrumentKind = 'titoli' | 'indici' | 'cambi';

interface Description {
  /** Last part of the names of the services' records: about one instrument, and about many. */
  readonly one: string;
  readonly many: string;
  /** Text keys in singular and plural. */
  readonly label: string;
  readonly title: string;
  /** States of the list, and of the page of a single instrument. */
  readonly list: 'logged.trading-stocks' | 'logged.trading-indexes' | 'logged.trading-exchanges';
  readonly page: 'logged.trading-stock' | 'logged.trading-index' | 'logged.trading-exchangeDetail';
  readonly pageSize: number;
  /** Field with the closing price of a past day. */
  readonly closing: 'prezzoRif' | 'chiusura';
}

export const KINDS: Readonly<Record<InstrumentKind, Description>> = {
  titoli: {
    one: 'Titolo',
    many: 'Titoli',
    label: 'trading.titolo',
    title: 'trading.titoli',
    list: 'logged.trading-stocks',
    page: 'logged.trading-stock',
    pageSize: 14,
    closing: 'prezzoRif',
  },
  indici: {
    one: 'Indice',
    many: 'Indici',
    label: 'trading.indice',
    title: 'trading.indici',
    list: 'logged.trading-indexes',
    page: 'logged.trading-index',
    pageSize: 10,
    closing: 'chiusura',
  },
  cambi: {
    one: 'Cambio',
    many: 'Cambi',
    label: 'trading.cambio',
    title: 'trading.cambi',
    list: 'logged.trading-exchanges',
    page: 'logged.trading-exchangeDetail',
    pageSize: 10,
    closing: 'chiusura',
  },
};

export const ALL_KINDS = Object.keys(KINDS) as readonly InstrumentKind[];

/** Kind of instrument in the list that is being created. */
export function kindOfList(): InstrumentKind {
  const state = stateName();
  return ALL_KINDS.find((kind) => KINDS[kind].list === state)!;
}
