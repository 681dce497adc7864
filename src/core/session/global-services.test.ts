import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { WritableSignal, isWritableSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { APP_CONSTS } from '../app-consts';
import { Endpoint } from '../http/endpoint';
import { RootContext } from '../root-context';
import { IstitutoService } from '../texts/istituto-service';
import { AuditingServices } from './auditing-services';
import { BankParameters } from './bank-parameters';
import { GlobalServices } from './global-services';
import { PendingOperationServices } from './pending-operation-services';

const DEFAULT_CONTEXT_VALUES = { canale: 'mobile' };

describe('the session', () => {
  let global: GlobalServices;
  let server: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        {
          provide: APP_CONSTS,
          useValue: { ENV: { ABI: '07731', BRAND: 'default', DEFAULT_CONTEXT_VALUES } },
        },
        { provide: Endpoint, useValue: { getCurrentEndpoint: () => ({ hubBaseUrl: 'https://hub/' }) } },
      ],
    });
    global = TestBed.inject(GlobalServices);
    server = TestBed.inject(HttpTestingController);
  });

  it('clears all data of the customer at its end, but keeps the settings of the bank', () => {
    const values = Object.values(global).filter((value): value is WritableSignal<unknown> =>
      isWritableSignal(value),
    );
    const before = values.map((value) => value());
    values.forEach((value) => value.set('of the customer'));
    const bank = TestBed.inject(BankParameters);
    bank.prelogin.set({ 'PRELOGIN.MOSTRAPRELOGIN': true });
    bank.postlogin.set({ 'POSTLOGIN.MOSTRALOGOHEADER': true });

    global.reset();
    expect(values.map((value) => value())).toEqual(before);
    expect([global.prelogin().mostraPrelogin, bank.postlogin()]).toEqual([true, {}]);
  });

  it('clears the credentials first, even if clearing the rest fails', () => {
    global.credenziali.set({ password: 'segreta' });
    vi.spyOn(global.username, 'set').mockImplementation(() => {
      throw new Error('stopped here');
    });
    expect(() => global.reset()).toThrow('stopped here');
    expect(global.credenziali()).toEqual({});
  });

  it('reads the post-login parameters once for each bank, brand and day', async () => {
    const ask = async (answer?: object) => {
      const map = global.getPostlogin();
      await Promise.resolve();
      if (answer) server.expectOne(({ url }) => url === '/api/applicazione/postlogin').flush(answer);
      return map;
    };
    await ask({ brand: 'default' });
    expect(await ask()).toEqual({ brand: 'default' });
    TestBed.inject(IstitutoService).setBrandDinamico('giovani');
    expect(await ask({ brand: 'giovani' })).toEqual({ brand: 'giovani' });
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 24 * 3600 * 1000 });
    expect(await ask({ brand: 'tomorrow' }).finally(() => vi.useRealTimers())).toEqual({ brand: 'tomorrow' });
    server.verify();
  });

  it('applies the post-login parameters to all screens, and keeps them if a later read fails', async () => {
    const { postlogin } = TestBed.inject(BankParameters);
    const read = async (status: number, answer: object) => {
      const map = global.getPostlogin().catch(() => 'lost');
      await Promise.resolve();
      server.expectOne(({ url }) => url.endsWith('/postlogin')).flush(answer, { status, statusText: '' });
      return map;
    };
    await read(200, { of: 'nobody' });
    expect(postlogin()).toEqual({});
    TestBed.inject(RootContext).loggedIn.set(true);
    for (const [brand, status] of [
      ['giovani', 200],
      ['lost', 500],
    ] as const) {
      TestBed.inject(IstitutoService).setBrandDinamico(brand);
      await read(status, { brand });
    }
    expect(postlogin()).toEqual({ brand: 'giovani' });
  });

  it('sends each request to the hub with a new operation number', () => {
    const hub = TestBed.inject(PendingOperationServices);
    const token = { tipo: 'RSA', serialID: '42', md5DeviceID: 'c0ffee' } as const;
    void hub.getPendingOperation(token);
    void hub.annullaPendingOperation(token);
    const [first, second] = server
      .match(({ url }) => url === 'https://hub/token/07731/RSA/42')
      .map(({ request }) => request.params);
    expect(first!.get('parametroExtra1')).toBe('c0ffee');
    expect(first!.get('canale')).toBe('mobile');
    expect(first!.get('idOperazione')).toMatch(/^[1-9]\d{0,8}$/);
    expect(second!.get('idOperazione')).not.toBe(first!.get('idOperazione'));
    expect(DEFAULT_CONTEXT_VALUES).toEqual({ canale: 'mobile' });
  });

  it('reports an event without a customer', () => {
    TestBed.inject(AuditingServices).logAuditing('ECCEZIONE_LIBRERIA');
    const { body, headers } = server.expectOne('/api/public/log/000/0000000000/auditing').request;
    expect(headers.get('cache-control')).toBe('no-cache');
    expect(body).toEqual({
      codiceApplicazione: 'MB',
      codiceEvento: 'ECCEZIONE_LIBRERIA',
      durata: 0,
      esito: 'OK',
      infoEvento: ['ECCEZIONE_LIBRERIA'],
      infoApplicative: [null],
      informazioniNonStrutturate: null,
      timestampEvento: expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/),
    });
  });
});
