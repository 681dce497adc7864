import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { APP_CONSTS } from '@/core/app-consts';
import { Endpoint } from '@/core/http/endpoint';
import { BankParameters } from '@/core/session/bank-parameters';
import { IstitutoService } from '@/core/texts/istituto-service';
import { AtmSource } from './atm-source';

const AROUND = { latitude: 45, longitude: 9 };
const SEARCH = 'https://legacy.example/ricercaatm/07731/radius';

describe('the search for cash machines', () => {
  let source: AtmSource;
  let server: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        AtmSource,
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        {
          provide: APP_CONSTS,
          useValue: { ENV: { SERVIZI_ESTERNI: { ricercaLuoghi: 'https://places.example' } } },
        },
        {
          provide: Endpoint,
          useValue: { getCurrentEndpoint: () => ({ tradingUrl: 'https://legacy.example' }) },
        },
        { provide: IstitutoService, useValue: { getAbi: () => '07731' } },
      ],
    });
    source = TestBed.inject(AtmSource);
    server = TestBed.inject(HttpTestingController);
  });

  /** Answers the search, and returns the query that the server received. */
  const asked = async () => {
    const request = await vi.waitFor(() => server.expectOne(({ url }) => url === SEARCH));
    request.flush([
      { 'kastrel.hb.ws.ricercaatm.atm': { latitude: '45.1', longitude: '9.1', title: 'Uno' } },
      { 'kastrel.hb.ws.ricercaatm.atm': { latitude: '', longitude: '', title: 'Nowhere' } },
    ]);
    return request.request.params.toString();
  };

  it("starts around the phone, within the bank's default distance", async () => {
    const found = source.search({ text: '', around: AROUND, option: source.option });
    expect(await asked()).toBe('latitude=45&longitude=9&radius=10');
    expect((await found).places.map(({ title }) => title)).toEqual(['Uno']);
  });

  it("sends the bank's own setting back unchanged", async () => {
    TestBed.inject(BankParameters).prelogin.set({ ATM_MIRDOT_ABILITA: 'N' });
    void source.search({ text: '', around: AROUND, option: source.option });
    expect(await asked()).toBe('latitude=45&longitude=9&radius=10&mirdot=N');
  });

  it('sends no centre without a position, and the largest radius without a limit', async () => {
    void source.search({ text: '', option: { id: 'NONE', label: '' } });
    expect(await asked()).toBe('radius=99999');
  });

  it.each([
    [
      [
        { lat: '41.9', lon: '12.5' },
        { lat: '1', lon: '1' },
      ],
      'latitude=41.9&longitude=12.5&radius=10',
    ],
    [[], undefined],
  ])(
    'searches around the first place with the typed name, and finds nothing if there is none',
    async (places, query) => {
      const found = source.search({ text: 'Roma', around: AROUND, option: source.option });
      server.expectOne('https://places.example?q=Roma&format=json').flush(places);
      if (query) {
        expect(await asked()).toBe(query);
      } else {
        expect(await found).toEqual({ places: [] });
      }
    },
  );
});
