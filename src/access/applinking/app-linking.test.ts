import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoadingService } from '@/core/async/loading-service';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { AppLinking } from './app-linking';
import { LinkedToken } from './linked-token';

const ROUTE = 'example.kastrel.mobile://kastrel-psd2-payments/default/authorization';
/** An address whose Base64 text contains a "+". */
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
  ])('opens the screen for a request with the token type %s', async (tipoToken, state) => {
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
    ['ignores a request for an unknown token type', `?${HAND_OFF}&tipoToken=X`, {}, 'nothing'],
    [
      'shows an error if the app has no screen for the request',
      `?${HAND_OFF}&tipoToken=RSA`,
      { states: false },
      'refuses',
    ],
    [
      'shows an error for the older form of request if no token is installed',
      '?action=login',
      { token: async () => false },
      'refuses',
    ],
    [
      'shows an error for the older form of request without the token feature',
      '?action=login',
      {},
      'refuses',
    ],
    [
      'opens the code generator for the older form of a smart OTP request',
      '?tipoToken=SCOTP_SW',
      {},
      'opens',
    ],
    [
      'opens the approval for the older form of a request about an order',
      '?action=dispo&tipoToken=RSA',
      { token: installed },
      'approves',
    ],
    ['ignores an unknown action', '?action=secret', { token: installed }, 'nothing'],
    ['ignores the request if the token library fails', '?action=login', { token: failing }, 'nothing'],
    ['ignores another path', '/secret', { token: installed }, 'nothing'],
    [
      'ignores a request with an address that is not in Base64',
      `?${HAND_OFF}&websocket-URI=*secret*`,
      {},
      'nothing',
    ],
    [
      'ignores a request with an address that would run inside the app',
      `?${HAND_OFF}&tipoToken=RSA&TPP-Nok-Redirect-URI=${btoa('javascript:alert("secret")')}`,
      {},
      'nothing',
    ],
  ])('%s', async (_, rest, phone, outcome) => {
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

  it('waits for the end of a pending login, whose next screen would replace the screen of the request', async () => {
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
