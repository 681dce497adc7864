import type { HttpParams, HttpRequest } from '@angular/common/http';
import type { Visit } from '@/demo/demo-part';
import { asRecord } from '../client/trading-client';
import { KINDS } from '../markets/instrument-kind';
import type { Market } from '../markets/quote';
import { newsAnswer } from './news-answer';
import { ordersAnswer } from './orders-answer';
import { fromAmericanDay, pageOf } from './paging';
import { pricesOfToday } from './price-course';
import { Traded, bookOf, cardOf, detailOf, historyOf, quoteOf } from './quote-answers';
import { watchlistAnswer } from './watchlist-answer';

interface DemoMarket extends Market {
  readonly kind: Traded['kind'];
  readonly functions: readonly string[];
}

/** Instruments whose name or ISIN contains the search text. */
function found(instruments: readonly Traded[], params: HttpParams): readonly Traded[] {
  const text = (params.get('cerca') ?? '').slice(1, -1).toLowerCase();
  return instruments.filter(({ desc, codiceIsin }) => `${desc} ${codiceIsin}`.toLowerCase().includes(text));
}

/** Answers the requests to the trading services. Undefined for other requests. */
export async function tradingAnswer(
  request: HttpRequest<unknown>,
  answer: unknown,
  visit: Visit,
): Promise<unknown> {
  const [, isin] = /\/schedatitolo\/isin\/(\w+)/.exec(request.url) ?? [];
  const path = request.url.split('/trading2/')[1];
  if (!path && !isin) return undefined;
  const [section = '', mercato = '', what = '', codice = ''] = (path ?? '')
    .split('/')
    .map(decodeURIComponent);
  const all = (await visit.read('trading-strumenti')) as readonly Traded[];
  if (isin) return stockCard(isin, all);
  if (section === 'rapporti') return ordersAnswer(request, answer, visit, all);
  if (section.startsWith('watchlists')) return watchlistAnswer(request, visit, all);
  const instrument = all.find((one) => one.mercato === mercato && one.codice === codice);
  if (section === 'news' || what === 'news') return newsAnswer(request, visit, instrument);

  const markets = (await visit.read('trading-mercati')) as readonly DemoMarket[];
  const { params } = request;
  if (section === 'strumenti') return tools(all, markets, mercato, params);
  if (section === 'mercati' || section in KINDS) {
    if (!mercato) {
      // Exchange rates can't be searched by name.
      const shown = markets.filter(({ kind }) =>
        section === 'mercati' ? kind !== 'cambi' : kind === section,
      );
      return shown.map(({ codice, desc }) => asRecord('mercato', { codice, desc }));
    }
    if (what === 'funzioni') {
      const { functions } = markets.find((market) => market.codice === mercato)!;
      const enabledFunctions = functions.map((name) => `kastrel.mobile.bank.trading.${name}`);
      return asRecord('funzioni', { enabledFunctions });
    }
    if (what === 'quotazioni' && !codice) {
      const quotes = pageOf(
        found(
          all.filter((one) => one.mercato === mercato),
          params,
        ),
        params,
      ).map(quoteOf);
      return asRecord(`quotazioni${KINDS[section as Traded['kind']].many}`, { quotazioni: quotes });
    }
    return instrument && about(instrument, what, all, params);
  }
  return undefined;
}

/** Information about a share, as the bytes of an HTML text. */
function stockCard(isin: string, all: readonly Traded[]): ArrayBufferLike {
  const share = all.find(({ codiceIsin }) => codiceIsin === isin);
  const text = share
    ? `<h2>${share.desc}</h2><p>Azione ordinaria, settore ${share.settore}.</p>`
    : '<h2>Titolo del dossier</h2>';
  const risk = '<p>Il prezzo può scendere: chi compra può perdere una parte del capitale.</p>';
  return new TextEncoder().encode(text + risk).buffer;
}

function about(
  instrument: Traded,
  what: string,
  all: readonly Traded[],
  params: HttpParams,
): object | undefined {
  const { one } = KINDS[instrument.kind];
  switch (what) {
    case 'quotazioni':
      return asRecord(`quotazioneDettaglio${one}`, detailOf(instrument));
    case 'scheda':
      return asRecord(`scheda${one}`, cardOf(instrument, all));
    case 'datiIntraday':
      return asRecord('datiIntraday', { dati: pricesOfToday(instrument) });
    case 'datiStorici': {
      const [start, end] = ['dataIniziale', 'dataFinale'].map((name) => fromAmericanDay(params.get(name)));
      return asRecord(`datiStorici${one}`, historyOf(instrument, start!, end!));
    }
    case 'book':
      return asRecord('book', bookOf(instrument));
    case 'miniBook': {
      const { denari, volumeDenari, lettere, volumeLettere } = bookOf(instrument);
      return asRecord('miniBook', {
        miglioreDenaro: denari[0],
        volumeMiglioreDenaro: volumeDenari[0],
        miglioreLettera: lettere[0],
        volumeMiglioreLettera: volumeLettere[0],
      });
    }
    default:
      return undefined;
  }
}

function tools(
  all: readonly Traded[],
  markets: readonly DemoMarket[],
  market: string,
  params: HttpParams,
): object {
  const traded = all.filter(({ kind, mercato }) => kind !== 'cambi' && (!market || mercato === market));
  const matches = found(traded, params);
  const strumenti = pageOf(matches, params).map(({ kind, mercato, codice, desc, codiceIsin }) => ({
    codice,
    codiceMercato: mercato,
    desc,
    descMercato: markets.find((one) => one.codice === mercato)?.desc,
    codiceIsin,
    tipo: KINDS[kind].one,
  }));
  return asRecord('strumenti', { strumenti, totaleStrumenti: String(matches.length) });
}
