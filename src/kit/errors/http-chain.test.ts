/*
 * Runs the bank's HTTP client against Angular's testing back end, so that no request leaves the
 * test. Each test calls `start`, which builds the client with the error interceptor and optional
 * outer hooks, then sends a call through `api` or an injected client and answers it through
 * `server`. Hooks and the popup stub write to the shared `steps`, which shows the order in which
 * they ran.
 */
import { HttpClient, HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { catchError, tap, throwError } from 'rxjs';
import { APP_CONSTS } from '@/core/app-consts';
import { httpErrorHandlerInterceptor } from './http-error-handler-interceptor';
import { NotifyService } from '../overlays/notify-service';
import { BaseApi } from '@/core/http/base-api';
import { secretEnd } from '@/core/http/call-marks';
import { Context } from '@/core/http/context';
import { Endpoint } from '@/core/http/endpoint';
import { changeFailure } from '@/core/http/failure';
import { isOwnOrigin } from '@/core/http/is-own-origin';
import { PLAIN_HTTP, provideKastrelHttp } from '@/core/http/provide-kastrel-http';

const addresses = (root: string) => ({
  default_base_url: root,
  url: `${root}/hb3-api`,
  translationUrl: `${root}/api/i18n`,
});
/**
 * Servers have different subdomains, so an expected address shows which entry was used. `OAMMS`
 * repeats the gateway's addresses, while `ROPC` has the `mobile` host, which makes a change of
 * flow visible.
 */
const environment = (domain: string) => ({
  ...addresses(`https://gateway.${domain}`),
  tradingUrl: `https://trading.${domain}/hbws/seam/resource/rest`,
  hubBaseUrl: `https://hub.${domain}/hubautenticazione/`,
  smartOtpUrl: `https://smartotp.${domain}`,
  OAMMS: addresses(`https://gateway.${domain}`),
  ROPC: addresses(`https://mobile.${domain}`),
});

describe('the HTTP chain', () => {
  const steps: string[] = [];
  // Records the popup's text but not its title, which the tests check through the mock's calls
  // where it matters.
  const showAlertErrore = vi.fn(async (_title?: string, text?: string) => void steps.push(`popup ${text}`));
  let server: HttpTestingController;
  let api: BaseApi;

  // Not part of `beforeEach`, because tests pass different hooks and one must set a global before
  // the providers are built.
  function start(...outerHooks: HttpInterceptorFn[]) {
    TestBed.configureTestingModule({
      providers: [
        provideKastrelHttp(httpErrorHandlerInterceptor, ...outerHooks),
        provideHttpClientTesting(),
        {
          provide: APP_CONSTS,
          useValue: {
            ENV: {
              START_ENDPOINT: 'PRODUZIONE',
              ENDPOINTS: { PRODUZIONE: environment('bank.example'), SVILUPPO: environment('dev.example') },
            },
          },
        },
        { provide: NotifyService, useValue: { showAlertErrore } },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    api = TestBed.inject(BaseApi);
    const context = TestBed.inject(Context);
    // The user code contains a slash on purpose: in a path it must become `0773%2F1`, or it would
    // add a segment.
    context.setContextVariable('codiceIstituto', '47');
    context.setContextVariable('codiceUtente', '0773/1');
    context.setDefaultParams({ lingua: 'it', canale: 'mobile' });
  }

  beforeEach(() => {
    // Emptied in place, because the popup stub holds on to this same array.
    steps.length = 0;
    // The fixed clock makes the `tsop` parameter predictable.
    vi.spyOn(Date, 'now').mockReturnValue(1_700_000_000_000);
    // Keeps the output quiet, and lets the logging test read what was logged.
    vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(console, 'info').mockReturnValue();
    vi.spyOn(console, 'warn').mockReturnValue();
  });
  afterEach(() => vi.restoreAllMocks());

  // Query of a request that gets the default parameters: the default `lingua=it` replaces the
  // call's own `lingua=de`, and `tsop` is the time.
  const added = 'lingua=it&canale=mobile&tsop=1700000000000';
  // Query of a request that gets no defaults. The call's undefined `absent` is left out here too.
  const given = 'lingua=de';

  // Known placeholders are filled in wherever they occur, and unknown ones stay. In the address
  // with `@`, the host is `evil.example`, since what precedes the `@` is user information; neither
  // the user code nor the defaults may go there.
  it.each([
    [
      '/api/{codiceIstituto}/{codiceUtente}/a/{codiceUtente}',
      'https://gateway.bank.example/hb3-api/api/47/0773%2F1/a/0773%2F1',
      added,
    ],
    ['/api/{unknown}', 'https://gateway.bank.example/hb3-api/api/{unknown}', added],
    [
      'https://hub.bank.example/hubautenticazione/{codiceUtente}',
      'https://hub.bank.example/hubautenticazione/0773%2F1',
      added,
    ],
    [
      'https://gateway.bank.example/api/i18n/api/texts',
      'https://gateway.bank.example/api/i18n/api/texts',
      given,
    ],
    [
      'https://trading.bank.example/hbws/seam/resource/rest/x',
      'https://trading.bank.example/hbws/seam/resource/rest/x',
      given,
    ],
    [
      'https://gateway.bank.example@evil.example/api/{codiceUtente}',
      'https://gateway.bank.example@evil.example/api/{codiceUtente}',
      given,
    ],
    ['assets/main/i18n/it.json', 'assets/main/i18n/it.json', given],
  ])('sends a request for %s to the right address, with the right parameters', (address, url, query) => {
    start();
    void api.doGet(address, { lingua: 'de', absent: undefined });
    // `expectOne` also fails if there are several requests, so this proves that exactly one was
    // sent.
    expect(server.expectOne(() => true).request.urlWithParams).toBe(`${url}?${query}`);
  });

  it('sends requests to the demo back end with unchanged paths', () => {
    // The global is stubbed only while `start` runs, so the flag has to be read during the setup
    // and not at the time of the call.
    vi.stubGlobal('forceDemoMode', true);
    start();
    vi.unstubAllGlobals();
    void api.doGet('/api/{codiceIstituto}/{codiceUtente}/rapporti');
    server.expectOne('/api/{codiceIstituto}/{codiceUtente}/rapporti');
  });

  it('runs outer interceptors last for a request and first for its response, before the popup opens', async () => {
    // Each hook replaces the status, which shows whose failure the next one receives: the server's
    // 401 reaches `mapping`, which makes it 400 for `session`, which makes it 403 for the popup
    // and the caller.
    const hook =
      (name: string, status: number): HttpInterceptorFn =>
      (request, next) => {
        steps.push(`${name} ${request.url}`);
        return next(request).pipe(
          catchError((failure: HttpErrorResponse) => {
            steps.push(`${name} ${failure.status}`);
            return throwError(() => changeFailure(failure, { status }));
          }),
        );
      };
    start(hook('session', 403), hook('mapping', 400));

    // Turns the rejection into a value before the answer arrives, so that it can be compared below
    // and is never unhandled.
    const call = api.doPut('/api/x', {}).catch((failure: HttpErrorResponse) => failure);
    server.expectOne(() => true).flush({ codiceErrore: 'NO' }, { status: 401, statusText: 'Unauthorized' });

    // Only the status was changed on the way; the server's body is still there.
    expect(await call).toMatchObject({ status: 403, error: { codiceErrore: 'NO' } });
    const address = 'https://gateway.bank.example/hb3-api/api/x';
    expect(steps).toEqual([
      `session ${address}`,
      `mapping ${address}`,
      'mapping 401',
      'session 400',
      'popup generic.operazioneRifiutata',
    ]);
  });

  it('opens no popup for a document that cannot be read, because its caller shows the error', async () => {
    start();
    const read = api.readDocument('/hbws/seam/resource/rest/kiid/pdf/isin/IT1');
    // The testing back end doesn't accept an `ArrayBuffer` as the answer to a JSON request, so
    // this also depends on the document being requested as binary data.
    server.expectOne(() => true).flush(new ArrayBuffer(0), { status: 500, statusText: 'Error' });
    await expect(read).rejects.toMatchObject({ status: 500 });
    expect(steps).toEqual([]);
  });

  it('shows warnings, and returns the response even if their popup fails', async () => {
    start();
    // Fails one popup only. The interceptor catches and logs that, apart from the response.
    showAlertErrore.mockRejectedValueOnce(new Error('no popup'));
    const answer = { id: 7, warnings: ['<b>one</b>', 'two'] };
    const call = api.doGet('/api/x');
    server.expectOne(() => true).flush(answer);
    expect(await call).toEqual(answer);
    expect(showAlertErrore).toHaveBeenLastCalledWith(
      'avvisi.titolo',
      'avvisi.descrizione\n - <b>one</b>\n - two',
    );
  });

  // In the first address, the ten digits are hidden as a run of five or more, and the query is
  // dropped. In the second, `c0ffee` is too short for either pattern, so only the mark from
  // `secretEnd` hides it; the single digit 7 stays.
  it.each([
    ['/api/0773112345/x?pin=1111', '/x', undefined],
    ['/api/1/jiffy/controllo/enrollment/7/c0ffee', '/jiffy/controllo/enrollment/7/…', secretEnd()],
  ])('logs no code, session, query or body of a failed call to %s', async (address, named, context) => {
    start();
    // Every secret has its own digits, so a match tells its source: 1111 the address, 2222 the
    // body, 3333 the parameters, 4444 the response.
    const options = { context, params: { otp: '3333' } };
    const call = TestBed.inject(HttpClient).post(address, { pin: '2222' }, options);
    // Subscribing is what sends the request. The empty handler keeps the expected failure from
    // being reported as uncaught.
    call.subscribe({ error: () => undefined });
    server.expectOne(() => true).flush({ token: '4444' }, { status: 500, statusText: 'Error' });
    const logged = JSON.stringify(vi.mocked(console.error).mock.calls);
    expect(logged).toContain(named);
    expect(logged).not.toMatch(/0773112345|1111|2222|3333|4444|c0ffee/);
  });

  it('has a client without interceptors', () => {
    // This hook would leave a step if the plain client ran through the chain.
    start((request, next) => next(request).pipe(tap(() => steps.push('hook'))));
    TestBed.inject(PLAIN_HTTP).get('/api/{codiceUtente}').subscribe();
    server.expectOne('/api/{codiceUtente}').flush({});
    expect(steps).toEqual([]);
  });

  it('switches to the environment and login flow in use, but not to an unknown environment', () => {
    start();
    const endpoint = TestBed.inject(Endpoint);
    // The order matters: the refused `NONE` comes second and must leave `SVILUPPO` selected, which
    // the `dev.example` address below confirms.
    expect([endpoint.selectCurrentEndpoint('SVILUPPO'), endpoint.selectCurrentEndpoint('NONE')]).toEqual([
      true,
      false,
    ]);
    endpoint.useFlow('ROPC');
    void api.doGet('/api/x');
    server.expectOne(({ url }) => url === 'https://mobile.dev.example/hb3-api/api/x');
  });

  it.each([
    ['https://gateway.bank.example/other?to=evil.example', true],
    ['https://mobile.bank.example/', true],
    ['https://smartotp.bank.example/x', true],
    ['http://gateway.bank.example/', false],
    ['https://gateway.bank.example:8443/', false],
    ['https://gateway.bank.example.evil.example/', false],
    ['https://gateway.bank.example@evil.example/', false],
    ['https://evil.example/?https://gateway.bank.example/', false],
    ['https://gateway.dev.example/', false],
    ['//evil.example/', false],
    ['data:text/plain,x', false],
    ['https://', false],
  ])('tells whether %s is a server of the bank: %s', (address, isOwn) => {
    start();
    expect(isOwnOrigin(address, TestBed.inject(Endpoint).getCurrentEndpoint())).toBe(isOwn);
  });
});
