import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { filter, firstValueFrom } from 'rxjs';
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
const states = {
  'app.auth.login': state('app/auth/login'),
  'logged.home': state('logged/home'),
  'logged.impostazioni': state('logged/impostazioni'),
  'logged.transfer.sepa': state('logged/transfer/sepa'),
} as States;

const LOGIN = '/app/auth/login';
const HOME = '/logged/home';
const SETTINGS = '/logged/impostazioni';
const TRANSFER = '/logged/transfer/sepa';

describe('the way into a transfer', () => {
  const services = {
    getMessaggiAccettazione: vi.fn<(funzione: string) => Promise<BankMessage[]>>(),
    setAsLetto: vi.fn<(message: BankMessage) => Promise<void>>(),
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
    { name: 'accepts all', answers: ['accetta', 'accetta'], ends: TRANSFER, read: [1, 2] },
    { name: 'closes the second', answers: ['accetta', undefined], ends: HOME, read: [1], told: 'chiusura' },
    {
      name: 'cannot accept',
      answers: ['accetta'],
      fails: true,
      ends: SETTINGS,
      read: [1],
      told: 'accettazione',
    },
    {
      name: 'cannot accept after the login',
      from: LOGIN,
      answers: ['accetta'],
      fails: true,
      ends: HOME,
      read: [1],
      told: 'accettazione',
    },
    { name: 'is logged out meanwhile', answers: [logout], ends: LOGIN, read: [] },
  ])(
    'ends at $ends when the customer $name',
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
      expect(showAlertErrore.mock.calls.map(([, text]) => text)).toEqual(
        told ? [`messaggi.errori.${told}`] : [],
      );
    },
  );

  it.each([
    ['there is no message', async () => []],
    ['none can be had', async () => Promise.reject(new Error('no connection'))],
  ])('is open when %s', async (_, answer) => {
    services.getMessaggiAccettazione.mockImplementation(answer);
    await RouterTestingHarness.create(TRANSFER);
    expect(TestBed.inject(Router).url).toBe(TRANSFER);
    expect(show).not.toHaveBeenCalled();
  });

  it('asks nothing about a screen without messages of its own', async () => {
    await RouterTestingHarness.create(SETTINGS);
    expect(services.getMessaggiAccettazione).not.toHaveBeenCalled();
  });

  it('leads to the login once the session has ended, with the back button of the browser too', async () => {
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
