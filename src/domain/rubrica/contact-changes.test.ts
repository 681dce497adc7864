import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { NotifyService } from '@/kit/overlays/notify-service';
import { ApprovalModal } from '@/orders/approval/approval-modal';
import { AuthServices } from '@/orders/approval/auth-services';
import { ApprovedBy, Operation } from '@/orders/approval/operation';
import { OneclickService } from '@/orders/oneclick/oneclick-service';
import { ContactChanges } from './contact-changes';
import { RubricaServices } from './rubrica-services';

const ada = { id: 4, alias: 'Ada' };
const operazioneAutenticata = vi.fn(async () => ({ stato: 'OK' }));
const autorizzaDispositiva = vi.fn(async () => ({ stato: 'OK' }));
const eliminaOperazioneOneclick = vi.fn(async () => undefined);
const openAnew = vi.fn();
const showAlertErrore = vi.fn();

function changes(parametri: object, by?: ApprovedBy) {
  const approve = (operation: Operation) => by && operation.send(by === 'credential' ? { otp: '1' } : {}, by);
  const saved = [
    { id: 21, idContatto: '4' },
    { id: 22, idContatto: 5 },
    { id: 23, idContatto: null },
  ];
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ApprovalModal, useValue: { approve: async (operation: Operation) => approve(operation) } },
      { provide: AuthServices, useValue: { autorizzaDispositiva, operazioneAutenticata } },
      { provide: Navigation, useValue: { currentState: signal('logged.home'), openAnew } },
      { provide: NotifyService, useValue: { showAlertErrore } },
      {
        provide: OneclickService,
        useValue: { getOperazionioneclick: async () => saved, eliminaOperazioneOneclick },
      },
      { provide: RubricaServices, useValue: { getParametri: async () => ({ parametri }) } },
    ],
  });
  return TestBed.inject(ContactChanges);
}

beforeEach(() => vi.clearAllMocks());

it.each([
  ['CHIAVE_DISPENSA', ada, { dispensato: true }],
  ['CHIAVE_NO_DISPENSA', { ...ada, dispensaCredenziale: true }, { dispensato: false }],
])(
  'uses the function code in %s to change whether the contact needs a one-time password',
  async (key, contact, more) => {
    const book = changes({ [key]: 'CODE' }, 'credential');
    const changed = vi.fn();
    TestBed.inject(RootContext).on('rubrica:contact-changed', changed);
    expect(await book.dispensa(contact)).toBe(true);
    // The contact may come from a list that is being reloaded: this event would put a former IBAN into an open form.
    expect(changed).not.toHaveBeenCalled();
    const sent = { idContatto: 4, credenziale: { otp: '1' }, funzione: 'CODE', ...more };
    expect(operazioneAutenticata).toHaveBeenCalledExactlyOnceWith('CODE', sent);
    expect(eliminaOperazioneOneclick).not.toHaveBeenCalled();
  },
);

it.each([
  [
    'credential',
    operazioneAutenticata,
    ['CODE', { idContatto: 4, credenziale: { otp: '1' }, funzione: 'CODE' }],
  ],
  ['token here', operazioneAutenticata, ['CODE', { idContatto: 4, credenziale: {}, funzione: 'CODE' }]],
  ['token', autorizzaDispositiva, ['CODE', 4, {}]],
  ['call', autorizzaDispositiva, ['CODE', 4, {}]],
] as const)(
  'deletes a contact and their one-click operations after an approval by %s, and reloads the home page',
  async (by, sent, what) => {
    const book = changes({ CHIAVE_REVOCA: 'CODE' }, by);
    const heard = vi.fn();
    TestBed.inject(RootContext).on('rubrica:contact-changed', heard);
    expect(await book.elimina(ada)).toBe(true);
    expect(heard.mock.calls).toEqual([[{ id: 4 }]]);
    expect(sent.mock.calls).toEqual([what]);
    expect(eliminaOperazioneOneclick.mock.calls).toEqual([[21]]);
    expect(openAnew).toHaveBeenCalledExactlyOnceWith('logged.home');
  },
);

it('keeps the one-click operations when the customer cancels the deletion', async () => {
  expect(await changes({ CHIAVE_REVOCA: 'CODE' }).elimina(ada)).toBe(false);
  expect(eliminaOperazioneOneclick).not.toHaveBeenCalled();
});

it('shows an error when the bank has no function code for a change', async () => {
  expect(await changes({}, 'credential').elimina(ada)).toBe(false);
  expect(showAlertErrore).toHaveBeenCalledOnce();
  expect(operazioneAutenticata).not.toHaveBeenCalled();
});
