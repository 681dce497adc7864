import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoadingService } from '@/core/async/loading-service';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { AppLinking } from './app-linking';
import { LinkedToken } from './linked-token';

const ROUTE = 'example.kastrel.mobile://kastrel-psd2-payments/default/authorization';
/** An address whose Base64 text contains a "+" and padding. */
const CONFIRM = 'https://hub.example/o?a=>>~';
const RETURN = 'provider-app://done';
const HAND_OFF = `confirm-URI=${btoa(CONFIRM)}&TPP-Redirect-URI=${encodeURIComponent(btoa(RETURN))}`;

describe('AppLinking', () => {
  const openAnew = vi.fn(async () => true);
  const showAlertErrore = vi.fn(async () => undefined);
  const recuperaOperazioniS44 = vi.fn(async () => 'SUCCESS');
  const activate = vi.fn(async () => undefined);
  const currentState = signal<string | undefined>(undefined);
  const logged: unknown[] = [];

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    currentState.set('app.auth.login');
    logged.length = 0;
    for (const level of ['info', 'warn', 'error'] as const) {
      vi.spyOn(console, level).mockImplementation((...texts) => void logged.push(...texts));
    }
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  interface Phone {
    token?: () => Promise<boolean>;
    states?: boolean;
  }

  function prepare({ token, states = true }: Phone = {}): void {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: Navigation,
          useValue: {
            currentState,
            esisteGiaUnaNavigazioneInCorso: signal(false),
            has: () => states,
            openAnew,
          },
        },
        { provide: GlobalServices, useValue: { credenziali: signal({}) } },
        { provide: NotifyService, useValue: { showAlertErrore } },
        token
          ? { provide: LinkedToken, useValue: { hasInstalledToken: token, activate, recuperaOperazioniS44 } }
          : [],
      ],
    });
  }

  async function follow(link: string, phone?: Phone): Promise<void> {
    prepare(phone);
    const followed = TestBed.inject(AppLinking).follow(link);
    await vi.advanceTimersByTimeAsync(100);
    if (currentState()) {
      await followed;
    }
  }

  it.each([
    ['RSA', 'app.applinking.rsa'],
    ['SCOTP_SW', 'app.applinking.smartotp'],
  ])('hands the request of a %s link to its screen', async (tipoToken, state) => {
    await follow(`${ROUTE}?${HAND_OFF}&payload=a+b/c==&action=login&tipoToken=${tipoToken}`);
    expect(openAnew).toHaveBeenCalledExactlyOnceWith(
      state,
      expect.objectContaining({
        confirm_URI: CONFIRM,
        TPP_Redirect_URI: RETURN,
        TPP_Nok_Redirect_URI: undefined,
        payload: 'a+b/c==',
        action: 'login',
        tipoToken,
      }),
    );
  });

  const installed = async () => true;
  const failing = async () => {
    throw new Error('secret');
  };

  it.each<[string, string, Phone, 'opens' | 'approves' | 'refuses' | 'nothing']>([
    ['a hand-off of another token', `?${HAND_OFF}&tipoToken=X`, {}, 'nothing'],
    ['a hand-off without its screen', `?${HAND_OFF}&tipoToken=RSA`, { states: false }, 'refuses'],
    ['the earlier form without a token', '?action=login', { token: async () => false }, 'refuses'],
    ['the earlier form without the feature', '?action=login', {}, 'refuses'],
    ['the earlier form of the smart OTP', '?tipoToken=SCOTP_SW', {}, 'opens'],
    ['the earlier form of an order', '?action=dispo&tipoToken=RSA', { token: installed }, 'approves'],
    ['another action', '?action=secret', { token: installed }, 'nothing'],
    ['a token that does not answer', '?action=login', { token: failing }, 'nothing'],
    ['another path', '/secret', { token: installed }, 'nothing'],
    ['an address that is no Base64', `?${HAND_OFF}&websocket-URI=*secret*`, {}, 'nothing'],
    [
      'an address that would run in the app',
      `?${HAND_OFF}&tipoToken=RSA&TPP-Nok-Redirect-URI=${btoa('javascript:alert("secret")')}`,
      {},
      'nothing',
    ],
  ])('%s: %s', async (_, rest, phone, outcome) => {
    await follow(ROUTE + rest, phone);
    expect({
      opens: openAnew.mock.calls.length,
      approves: recuperaOperazioniS44.mock.calls.length,
      refuses: showAlertErrore.mock.calls.length,
    }).toEqual({ opens: 0, approves: 0, refuses: 0, ...(outcome !== 'nothing' && { [outcome]: 1 }) });
    expect(logged.join(' ')).not.toContain('secret');
  });

  it('waits for the first screen when the link has started the app', async () => {
    currentState.set(undefined);
    await follow(`${ROUTE}?${HAND_OFF}&tipoToken=RSA`);
    await vi.advanceTimersByTimeAsync(5000);
    expect(openAnew).not.toHaveBeenCalled();
    currentState.set('app.auth.login');
    await vi.advanceTimersByTimeAsync(100);
    expect(openAnew).toHaveBeenCalledOnce();
  });

  it('waits for the end of a login, which would take its screen away', async () => {
    prepare();
    let end!: () => void;
    void TestBed.inject(LoadingService).during(new Promise<void>((resolve) => (end = resolve)));
    void TestBed.inject(AppLinking).follow(`${ROUTE}?${HAND_OFF}&tipoToken=RSA`);
    await vi.advanceTimersByTimeAsync(5000);
    expect(openAnew).not.toHaveBeenCalled();
    end();
    await vi.advanceTimersByTimeAsync(500);
    expect(openAnew).toHaveBeenCalledOnce();
  });
});
