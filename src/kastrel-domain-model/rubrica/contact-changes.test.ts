import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';
import { ApprovalModal } from '../../kastrel-orders/approval/approval-modal';
import { AuthServices } from '../../kastrel-orders/approval/auth-services';
import { Operation } from '../../kastrel-orders/approval/operation';
import { OneclickService } from '../../kastrel-orders/oneclick/oneclick-service';
import { ContactChanges } from './contact-changes';
import { RubricaServices } from './rubrica-services';

const ada = { id: 4, alias: 'Ada' };
const operazioneAutenticata = vi.fn(async () => ({ stato: 'OK' }));
const eliminaOperazioneOneclick = vi.fn(async () => undefined);
const openAnew = vi.fn();
const showAlertErrore = vi.fn();

function changes(parametri: object, isApproved = true) {
  const approve = (operation: Operation) =>
    isApproved ? operation.send({ otp: '1' }, 'credential') : undefined;
  const saved = [
    { id: 21, idContatto: '4' },
    { id: 22, idContatto: 5 },
    { id: 23, idContatto: null },
  ];
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ApprovalModal, useValue: { approve: async (operation: Operation) => approve(operation) } },
      { provide: AuthServices, useValue: { operazioneAutenticata } },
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
])('sends under %s whether the contact is exempted', async (key, contact, more) => {
  expect(await changes({ [key]: 'CODE' }).dispensa(contact)).toBe(true);
  const sent = { idContatto: 4, credenziale: { otp: '1' }, funzione: 'CODE', ...more };
  expect(operazioneAutenticata).toHaveBeenCalledExactlyOnceWith('CODE', sent);
  expect(eliminaOperazioneOneclick).not.toHaveBeenCalled();
});

it('deletes the one-click operations of a contact along with it, and the home reads them again', async () => {
  expect(await changes({ CHIAVE_REVOCA: 'CODE' }).elimina(ada)).toBe(true);
  expect(eliminaOperazioneOneclick.mock.calls).toEqual([[21]]);
  expect(openAnew).toHaveBeenCalledExactlyOnceWith('logged.home');
});

it('leaves them when the deletion is given up', async () => {
  expect(await changes({ CHIAVE_REVOCA: 'CODE' }, false).elimina(ada)).toBe(false);
  expect(eliminaOperazioneOneclick).not.toHaveBeenCalled();
});

it('says so when the bank names no function code for a change', async () => {
  expect(await changes({}).elimina(ada)).toBe(false);
  expect(showAlertErrore).toHaveBeenCalledOnce();
  expect(operazioneAutenticata).not.toHaveBeenCalled();
});
