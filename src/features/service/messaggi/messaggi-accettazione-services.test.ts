import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { filter, firstValueFrom } from 'rxjs';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { NO_ERROR_POPUP } from '@/core/http/call-marks';
import { passGates } from '@/core/navigation/gates';
import { Navigation } from '@/core/navigation/navigation';
import { stateRoutes } from '@/core/navigation/state-routes';
import { STATES, States } from '@/core/navigation/states';
import { ModalService } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { RootContext } from '@/core/root-context';
import { acceptanceGate } from './messaggi-accettazione-services';
import { BankMessage, MessaggiServices } from './messaggi-services';

@Component({ template: '' })
class Screen {}

const state = (url: string) => ({ url, load: async () => Screen });

const parameters = () => {
  const api = inject(BaseApi);
  return inject(CacheService).getParameters('parameters', () => api.doGet<{ day: string }>('parameters'));
};

/** Sets `shown` once its parameters are loaded. */
@Component({ selector: 'order-form', template: '' })
class Form {
  static shown?: string;

  constructor() {
    void parameters().then(({ day }) => (Form.shown = day));
  }
}

/** Delays the code that requests the form's parameters. */
let arriving = Promise.resolve();

const states = {
  'app.auth.login': state('app/auth/login'),
  'logged.home': state('logged/home'),
  'logged.impostazioni': state('logged/impostazioni'),
  'logged.transfer.sepa': state('logged/transfer/sepa'),
  'logged.mav': { url: 'logged/mav', load: async () => Form, ahead: () => arriving.then(() => parameters) },
} as States;

const LOGIN = '/app/auth/login';
const HOME = '/logged/home';
const SETTINGS = '/logged/impostazioni';
const TRANSFER = '/logged/transfer/sepa';

describe('a screen with messages to accept', () => {
  const services = {
    getMessaggiAccettazione: vi.fn<(funzione: string) => Promise<BankMessage[]>>(),
    setAsLetto: vi.fn<MessaggiServices['setAsLetto']>(),
  };
  const show = vi.fn();
  const showAlertErrore = vi.fn(async (_title?: string, _text?: string) => undefined);

  beforeEach(() => {
    vi.resetAllMocks();
    services.getMessaggiAccettazione.mockResolvedValue([{ idMessaggio: 1 }, { idMessaggio: 2 }]);
    services.setAsLetto.mockResolvedValue();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'app', children: stateRoutes(states, 'app') },
          {
            path: 'logged',
            children: stateRoutes(states, 'logged', [passGates([async () => acceptanceGate])]),
          },
        ]),
        { provide: STATES, useValue: states },
        provideHttpClient(),
        { provide: MessaggiServices, useValue: services },
        { provide: ModalService, useValue: { show } },
        { provide: NotifyService, useValue: { showAlertErrore } },
      ],
    });
    TestBed.inject(RootContext).loggedIn.set(true);
  });

  const logout = async () => {
    TestBed.inject(RootContext).loggedIn.set(false);
    return null;
  };

  it.each([
    { name: 'accepts all messages', answers: ['accetta', 'accetta'], ends: TRANSFER, read: [1, 2] },
    {
      name: 'closes the second message',
      answers: ['accetta', undefined],
      ends: HOME,
      read: [1],
      told: 'chiusura',
    },
    {
      name: 'gets an error when accepting',
      answers: ['accetta'],
      fails: true,
      ends: SETTINGS,
      read: [1],
      told: 'accettazione',
    },
    {
      name: 'gets an error right after the login',
      from: LOGIN,
      answers: ['accetta'],
      fails: true,
      ends: HOME,
      read: [1],
      told: 'accettazione',
    },
    { name: 'is logged out while a message is open', answers: [logout], ends: LOGIN, read: [] },
  ])(
    'leads to $ends when the customer $name',
    async ({ from = SETTINGS, answers, fails, ends, read, told }) => {
      for (const answer of answers) {
        show.mockImplementationOnce(typeof answer === 'function' ? answer : async () => answer);
      }
      if (fails) {
        services.setAsLetto.mockRejectedValue(new Error('no connection'));
      }
      await RouterTestingHarness.create(from);

      await TestBed.inject(Navigation).navigateTo('logged.transfer.sepa');

      await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(ends));
      expect(services.getMessaggiAccettazione.mock.calls).toEqual([['BONIFICOSEPA']]);
      expect(services.setAsLetto.mock.calls.map(([message]) => message.idMessaggio)).toEqual(read);
      // The popup below is the only one.
      expect(services.setAsLetto.mock.calls.every(([, context]) => context!.get(NO_ERROR_POPUP))).toBe(true);
      expect(showAlertErrore.mock.calls.map(([, text]) => text)).toEqual(
        told ? [`messaggi.errori.${told}`] : [],
      );
    },
  );

  it.each([
    ['there are no messages', async () => []],
    ['the messages cannot be loaded', async () => Promise.reject(new Error('no connection'))],
  ])('opens if %s', async (_, answer) => {
    services.getMessaggiAccettazione.mockImplementation(answer);
    await RouterTestingHarness.create(TRANSFER);
    expect(TestBed.inject(Router).url).toBe(TRANSFER);
    expect(show).not.toHaveBeenCalled();
  });

  describe('when the bank answers all pending requests at once', () => {
    let asked: [question: string, answer: () => void][];

    beforeEach(() => {
      asked = [];
      Form.shown = undefined;
      let day = 'before';
      const ask = (question: string, answer: () => unknown) =>
        new Promise<never>((resolve) => asked.push([question, () => resolve(answer() as never)]));
      vi.spyOn(TestBed.inject(BaseApi), 'doGet').mockImplementation((address) =>
        ask(address, () => ({ day })),
      );
      services.setAsLetto.mockImplementation(() => ask('accepted', () => (day = 'after')));
      services.getMessaggiAccettazione.mockImplementation(() => ask('messages', () => messages));
    });

    let messages: BankMessage[];

    it.each([
      {
        name: 'messages and parameters together',
        given: [],
        rounds: ['messages parameters'],
        shown: 'before',
      },
      {
        name: 'new parameters after an acceptance',
        given: [{ idMessaggio: 1 }],
        rounds: ['messages parameters', 'accepted', 'parameters'],
        shown: 'after',
      },
    ])('requests $name', async ({ given, rounds, shown }) => {
      messages = given;
      show.mockResolvedValue('accetta');
      await RouterTestingHarness.create(SETTINGS);
      void TestBed.inject(Navigation).navigateTo('logged.mav');
      const taken: string[] = [];
      while (!Form.shown) {
        await vi.waitFor(() => expect(asked.length || Form.shown).toBeTruthy());
        await new Promise((resolve) => setTimeout(resolve));
        if (asked.length) taken.push(asked.map(([question]) => question).join(' '));
        for (const [, answer] of asked.splice(0)) answer();
      }
      expect(taken).toEqual(rounds);
      expect(Form.shown).toBe(shown);
    });
  });

  it('requests no data in advance once the customer has logged out', async () => {
    const read = vi.spyOn(TestBed.inject(BaseApi), 'doGet').mockResolvedValue({});
    let arrive!: () => void;
    arriving = new Promise((resolve) => (arrive = resolve));
    services.getMessaggiAccettazione.mockReturnValue(new Promise(() => undefined));
    await RouterTestingHarness.create(SETTINGS);
    void TestBed.inject(Navigation).navigateTo('logged.mav');
    await vi.waitFor(() => expect(services.getMessaggiAccettazione).toHaveBeenCalled());
    await logout();
    arrive();
    await new Promise((resolve) => setTimeout(resolve));
    expect(read).not.toHaveBeenCalled();
  });

  it('requests no messages for a screen that needs none', async () => {
    await RouterTestingHarness.create(SETTINGS);
    expect(services.getMessaggiAccettazione).not.toHaveBeenCalled();
  });

  it("leads to the login once the session has ended, also with the browser's back button", async () => {
    const router = TestBed.inject(Router);
    router.setUpLocationChangeListener();
    await RouterTestingHarness.create(SETTINGS);
    await logout();
    await router.navigateByUrl(TRANSFER);
    expect(router.url).toBe(LOGIN);

    const back = firstValueFrom(router.events.pipe(filter((event) => event instanceof NavigationEnd)));
    TestBed.inject(Location).back();
    await back;
    expect(router.url).toBe(LOGIN);
    expect(services.getMessaggiAccettazione).not.toHaveBeenCalled();
  });
});
