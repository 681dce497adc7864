import { TestBed } from '@angular/core/testing';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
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
  'past prices': [`${HB}datiStoriciTitolo`, () => TestBed.inject(TradingService).getHistory(share, day, day)],
  'what a market tells': [`${HB}funzioni`, () => TestBed.inject(TradingService).getEnabledFunctions('MTA')],
  'his own securities': [
    `${HB}situazioneTitoli`,
    () => TestBed.inject(TradingStockService).getSituazioneTitoli(7),
  ],
} as const;

it.each<[keyof typeof READS, unknown]>([
  ['the quotes of a search', []],
  ['past prices', []],
  // Neither is empty only because the answer says nothing.
  ['what a market tells', 'failed'],
  ['his own securities', 'failed'],
])('takes an answer without %s for %s', async (name, expected) => {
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
