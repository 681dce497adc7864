import { HttpTestingController } from '@angular/common/http/testing';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { Context } from '@/core/http/context';
import { Navigation } from '@/core/navigation/navigation';
import { stateRoutes } from '@/core/navigation/state-routes';
import { STATES, States, stateNamed } from '@/core/navigation/states';
import { RootContext } from '@/core/root-context';
import { BankParameters } from '@/core/session/bank-parameters';
import { PendingResultFlag } from '@/core/session/pending-result-flag';
import { GlobalServices } from '@/core/session/global-services';
import { ProfiloUtente } from '@/core/session/types';
import { IstitutoService } from '@/core/texts/istituto-service';
import { answer, provideTestBank } from '../gateway/test-bank';
import { Tokens } from '../gateway/tokens';
import { SessionLifecycle } from './session-lifecycle';
import { SessionTimeoutService } from './session-timeout-service';

const PROFILE = { datiUtente: { codiceUtente: '0776204417', codiceProdotto: 'default' } } as ProfiloUtente;

/** Shows the customer's code, and breaks without a customer. */
@Component({ template: '{{ global.profiloUtente()!.datiUtente.codiceUtente }}' })
class Home {
  protected readonly global = inject(GlobalServices);
}

@Component({ template: 'Accedi' })
class Login {}

const states = {
  'logged.home': { url: 'logged/home', load: async () => Home },
  'logged.transfer.sepa': { url: 'logged/transfer/sepa', load: async () => Home },
  'logged.unreachable': { url: 'logged/unreachable', load: () => Promise.reject(new Error('no connection')) },
  /** A screen whose messages the customer closes without accepting them. */
  'logged.declined': {
    url: 'logged/declined',
    load: async () => {
      const navigation = TestBed.inject(Navigation);
      navigation.release();
      await navigation.navigateTo('logged.home');
      return Home;
    },
  },
  'app.auth.login': { url: 'app/auth/login', load: async () => Login },
  'app.auth.prelogin': { url: 'app/auth/prelogin', load: async () => Login },
} as States;

describe('a session', () => {
  let global: GlobalServices;
  let rootContext: RootContext;
  let screen: RouterTestingHarness;
  let server: HttpTestingController;

  const emit = (event: 'auth:user-logged-out' | 'auth:user-logged-out-token-expires') =>
    rootContext.emit(event);
  const shows = (text: string) =>
    vi.waitFor(() => expect(screen.fixture.nativeElement.textContent).toBe(text), { interval: 1 });
  const theme = () => document.getElementById('bank-theme')?.getAttribute('href');

  beforeEach(async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(console, 'warn').mockReturnValue();
    const routes = [
      { path: 'app', children: stateRoutes(states, 'app') },
      { path: 'logged', children: stateRoutes(states, 'logged') },
    ];
    TestBed.configureTestingModule({
      providers: [provideTestBank(), provideRouter(routes), { provide: STATES, useValue: states }],
    });
    global = TestBed.inject(GlobalServices);
    rootContext = TestBed.inject(RootContext);
    server = TestBed.inject(HttpTestingController);
    TestBed.inject(SessionLifecycle);
    screen = await RouterTestingHarness.create('/app/auth/login');
  });
  afterEach(() => {
    server.verify();
    vi.restoreAllMocks();
  });

  /** Starts the session of a customer of the linked bank, as the login does. */
  async function start() {
    TestBed.inject(BankParameters).prelogin.set({ 'PRELOGIN.MODO_FLUSSO_LOGIN': 'ROPC' });
    global.credenziali.set({ username: '0776204417', password: 'segreta', pin: '1234', otpPin: '5678' });
    global.profiloUtente.set(PROFILE);
    TestBed.inject(IstitutoService).setAbiDinamico('07762');
    TestBed.inject(Context).setContextVariable('codiceUtente', '0776204417');
    const response = { access_token: 'a', refresh_token: 'r', expires_in: 300, refresh_expires_in: 1800 };
    Object.assign(TestBed.inject(Tokens), {
      modoFlussoLogin: 'ROPC',
      authorization: 'Bearer a',
      lastTokenResponse: { timeRichiestaToken: Date.now(), response },
    });
    return TestBed.inject(SessionLifecycle).start();
  }

  it('opens the home page in the colours of the bank, and drops the credentials', async () => {
    await start();
    await shows('0776204417');
    expect(theme()).toBe('assets/banche/07762/default/theme.css');
    expect(rootContext.loggedIn()).toBe(true);
    expect(global.credenziali()).toEqual({ username: '0776204417', originalUsername: undefined });
  });

  it.each([
    ['the customer logs out', () => emit('auth:user-logged-out'), true],
    ['the token has expired', () => emit('auth:user-logged-out-token-expires'), false],
    [
      'a request is refused',
      async () => {
        void TestBed.inject(BaseApi)
          .doGet('/api/x')
          .catch(() => undefined);
        await answer('/api/x', { status: 401, body: { error: 'invalid_grant' } });
      },
      false,
    ],
  ])('drops all data of the customer when %s', async (_, end, isServerTold) => {
    await start();
    const cached = () => TestBed.inject(CacheService).getCached('conti', async () => 'anew');
    await TestBed.inject(CacheService).getCached('conti', async () => 'of the customer');
    const alert = Object.assign(document.createElement('ion-alert'), { dismiss: vi.fn() });
    document.body.append(alert);
    const unanswered = TestBed.inject(BaseApi)
      .doGet('/api/y')
      .catch(() => 'dropped');

    await end();
    // The server has not answered yet.
    await shows('Accedi');
    expect(await unanswered).toBe('dropped');
    server.expectOne(({ url }) => url.endsWith('/api/y'));
    await vi.waitFor(() => expect([global.profiloUtente(), theme()]).toEqual([null, undefined]));
    expect(global.credenziali()).toEqual({});
    expect({ ...TestBed.inject(Tokens) }).toMatchObject({
      authorization: undefined,
      lastTokenResponse: undefined,
    });
    expect(TestBed.inject(Context).getContextVariable('codiceUtente')).toBeUndefined();
    expect(TestBed.inject(IstitutoService).getAbi()).toBe('07731');
    expect(await cached()).toBe('anew');
    expect(alert.dismiss).toHaveBeenCalled();
    expect([rootContext.loggedIn(), rootContext.accessTokenExpired()]).toEqual([false, !isServerTold]);
    // The bank's settings from before the login stay.
    expect(global.abilitaSessionTimeout()).toBe(true);

    alert.remove();
    if (isServerTold) {
      expect((await answer('/gw-rest-ng/logout')).headers.get('Authorization')).toBe('Bearer a');
      await answer('/oauth/revoke');
    }
  });

  it.each([false, true])(
    'notes at its end whether the outcome of an order is unknown: %s',
    async (authorising) => {
      await start();
      if (authorising) void TestBed.inject(PendingResultFlag).during(() => new Promise(() => undefined));
      emit('auth:user-logged-out-token-expires');
      await shows('Accedi');
      expect(rootContext.orderInDoubt()).toBe(authorising);
    },
  );

  it('does not begin if its first screen cannot open', async () => {
    rootContext.redirectState.set(stateNamed('logged.unreachable'));
    expect(await start()).toBe(false);
    expect([rootContext.loggedIn(), global.profiloUtente()]).toEqual([false, null]);
    await shows('Accedi');
    await answer('/gw-rest-ng/logout', { status: 500 });
  });

  it('goes on at the home page if the customer declines the messages of its first screen', async () => {
    rootContext.redirectState.set(stateNamed('logged.declined'));
    expect(await start()).toBe(true);
    await shows('0776204417');
    expect(TestBed.inject(Navigation).currentState()).toBe('logged.home');
  });

  it('ends even while another screen is opening', async () => {
    await start();
    void TestBed.inject(Navigation).navigateTo('logged.transfer.sepa');
    emit('auth:user-logged-out');
    await shows('Accedi');
    await answer('/gw-rest-ng/logout', { status: 500 });
  });

  it('does not begin if the customer has left the login; a login whose token is refused expires', async () => {
    const endLogin = vi.spyOn(TestBed.inject(SessionTimeoutService), 'endLogin').mockReturnValue();
    await TestBed.inject(SessionLifecycle).start();
    emit('auth:user-logged-out-token-expires');
    expect([rootContext.loggedIn(), rootContext.accessTokenExpired()]).toEqual([false, false]);
    await vi.waitFor(() => expect(endLogin).toHaveBeenCalledOnce());
    await shows('Accedi');
  });

  it('does not begin if the login ends while its last popup closes', async () => {
    global.profiloUtente.set(PROFILE);
    emit('auth:user-logged-out');
    await TestBed.inject(SessionLifecycle).start();
    expect(rootContext.loggedIn()).toBe(false);
    await shows('Accedi');
  });

  it('begins on the screen that the pre-login page has requested, and ends on the pre-login page', async () => {
    rootContext.redirectState.set('logged.transfer.sepa');
    await start();
    expect(TestBed.inject(Navigation).currentState()).toBe('logged.transfer.sepa');
    TestBed.inject(BankParameters).prelogin.set({ 'PRELOGIN.MOSTRAPRELOGIN': true });
    emit('auth:user-logged-out');
    await shows('Accedi');
    expect(TestBed.inject(Navigation).currentState()).toBe('app.auth.prelogin');
    await answer('/gw-rest-ng/logout', { status: 500 });
  });
});
