import { TestBed } from '@angular/core/testing';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { TradingNewsService } from '../news/trading-news-service';
import { TradingToolsService } from '../search/trading-tools-service';
import { TradingWatchListService } from '../watchlists/trading-watchlist-service';
import { TradingService } from './trading-service';
import { TradingStockService } from './trading-stock-service';

const HB = 'kastrel.hb.ws.trading2.';
const share = { kind: 'titoli', mercato: 'MTA', codice: 'ENI' } as never;
const day = '2027-01-05' as const;

const READS = {
  'the quotes of a search': [
    `${HB}quotazioniTitoli`,
    () => TestBed.inject(TradingService).getQuotes('titoli', 'MTA', { page: 1, pageSize: 14 }),
  ],
  'the instruments of a search': [
    `${HB}strumenti`,
    () => TestBed.inject(TradingToolsService).getFinancialTools('', { page: 1, pageSize: 10 }),
  ],
  'a watchlist': [
    `${HB}watchlistQuotazioni`,
    () => TestBed.inject(TradingWatchListService).getWatchlistQuotes('1'),
  ],
  'past prices': [`${HB}datiStoriciTitolo`, () => TestBed.inject(TradingService).getHistory(share, day, day)],
  'the functions of a market': [
    `${HB}funzioni`,
    () => TestBed.inject(TradingService).getEnabledFunctions('MTA'),
  ],
  'the news': [
    `${HB}news`,
    () => TestBed.inject(TradingNewsService).searchNews({ start: day, end: day, page: 1, pageSize: 10 }),
  ],
  'the securities in a dossier': [
    `${HB}situazioneTitoli`,
    () => TestBed.inject(TradingStockService).getSituazioneTitoli(7),
  ],
} as const;

it.each<[keyof typeof READS, unknown]>([
  ['the quotes of a search', []],
  ['the instruments of a search', { tools: [], total: NaN }],
  ['a watchlist', { nome: '', quotes: [] }],
  ['past prices', []],
  // For these, a response without the record doesn't mean that there is nothing to show.
  ['the functions of a market', 'failed'],
  ['the news', 'failed'],
  ['the securities in a dossier', 'failed'],
])('a response without %s gives %j', async (name, expected) => {
  const [type, read] = READS[name];
  for (const answer of [{}, null, { [type]: '' }, { [type]: null }]) {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: BaseApi, useValue: { doGet: async () => answer } },
        { provide: Endpoint, useValue: { getCurrentEndpoint: () => ({ tradingUrl: '' }) } },
      ],
    });
    expect(await read().catch(() => 'failed')).toEqual(expected);
  }
});
