import type { HttpRequest } from '@angular/common/http';
import type { Visit } from '@/demo/demo-part';
import { asRecord, recordOf } from '../client/trading-client';
import { KINDS } from '../markets/instrument-kind';
import type { Market } from '../markets/quote';
import type { Watchlist } from '../watchlists/trading-watchlist-service';
import { Traded, quoteOf } from './quote-answers';

interface Item {
  readonly mercato: string;
  readonly codice: string;
}

interface Kept extends Watchlist {
  readonly items: readonly Item[];
}

const WATCHLISTS = 'watchlists';

const isSame = (one: Item, other: Item) => one.mercato === other.mercato && one.codice === other.codice;

/** The customer's watchlists, with this visit's changes. */
export async function watchlistAnswer(
  { method, url, body }: HttpRequest<unknown>,
  { notes, read }: Visit,
  instruments: readonly Traded[],
): Promise<unknown> {
  const [section, id, , mercato = '', codice = ''] = url
    .split('/trading2/')[1]!
    .split('/')
    .map(decodeURIComponent);
  const lists = (notes.get(WATCHLISTS) ?? (await read('trading-watchlists'))) as readonly Kept[];
  const keep = (changed: readonly Kept[]) => void notes.set(WATCHLISTS, changed);
  const change = (edit: (list: Kept) => Partial<Kept>) =>
    keep(lists.map((list) => (list.codice === id ? { ...list, ...edit(list) } : list)));
  const item = { mercato, codice };
  const others = ({ items }: Kept) => items.filter((one) => !isSame(one, item));

  if (method === 'GET' && !id) {
    const shown = lists.filter(({ tipo }) => section === WATCHLISTS || tipo === 'Statica');
    return shown.map(({ codice, nome, tipo }) => asRecord('watchlist', { codice, nome, tipo }));
  }
  if (method === 'GET') {
    const { nome, items } = lists.find((list) => list.codice === id)!;
    const markets = (await read('trading-mercati')) as readonly Market[];
    const quotazioni = items
      .flatMap((one) => instruments.find((instrument) => isSame(one, instrument)) ?? [])
      .map((instrument) => ({
        ...asRecord(`quotazione${KINDS[instrument.kind].one}`, quoteOf(instrument)),
        descMercato: markets.find((market) => market.codice === instrument.mercato)?.desc,
      }));
    return asRecord('watchlistQuotazioni', { nome, quotazioni });
  }
  if (method === 'PUT') {
    change(() => ({ nome: recordOf<Watchlist>(body, 'watchlist')!.nome }));
  } else if (method === 'DELETE' && !mercato) {
    keep(lists.filter((list) => list.codice !== id));
  } else if (method === 'DELETE') {
    change((list) => ({ items: others(list) }));
  } else if (id) {
    change((list) => ({ items: [...others(list), item] }));
  } else {
    const { nome, items } = recordOf<Kept>(body, 'watchlistStatica')!;
    const last = Math.max(0, ...lists.map((list) => Number(list.codice)));
    keep([...lists, { codice: String(last + 1), nome, tipo: 'Statica', items }]);
  }
  return {};
}
