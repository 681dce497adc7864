import { FormControl } from '@angular/forms';
import { TestBed } from '@angular/core/testing';
import { RootContext } from '@/core/root-context';
import { EMAIL_ADDRESS } from '@/kit/fields/checks/email-address';
import { Condivisione } from '@/orders/order/order';
import { ModalService } from '@/kit/overlays/modal-service';
import { RubricaServices } from '../rubrica/rubrica-services';
import { ContactRule, MOBILE_NUMBER, ReachablePayee } from './reachable-payee';

const BOTH: ContactRule = { type: 'text', pattern: `[0-9]{6,20}|${EMAIL_ADDRESS}`, message: '' };

/** The contact as the address book has it now, if it isn't the one that was picked. */
let current: object | undefined;
beforeEach(() => (current = undefined));

function open(rule: ContactRule) {
  const [contact, iban] = [new FormControl(''), new FormControl('')];
  const condivisione = new FormControl<readonly Condivisione[]>([], { nonNullable: true });
  TestBed.configureTestingModule({
    providers: [
      { provide: ModalService, useValue: {} },
      { provide: RubricaServices, useValue: { current: (contact: object) => current ?? contact } },
    ],
  });
  const payee = TestBed.runInInjectionContext(
    () => new ReachablePayee({ contact, condivisione }, { rule: () => rule, iban }),
  );
  return { condivisione, contact, iban, payee };
}

it.each([
  [MOBILE_NUMBER, '+39 333 123 4567', '3331234567'],
  [MOBILE_NUMBER, '0039-333-1234567', '3331234567'],
  [MOBILE_NUMBER, '(333) 123.4567', '3331234567'],
  [MOBILE_NUMBER, '+41 333 1234567', '+413331234567'],
  [BOTH, '+39 333 1234567', '3331234567'],
  [BOTH, '333-1234567@example.com', '333-1234567@example.com'],
])('with the rule %o, turns the typed text "%s" into "%s"', (rule, typed, paid) => {
  const { contact } = open(rule);
  for (const end of typed.split('').keys()) {
    // Each key adds a character to the current value, from which the field may already have removed some.
    contact.setValue(`${contact.value}${typed[end]}`);
  }
  expect(contact.value).toBe(paid);
});

it.each([
  ['their number has changed', ['3330000002'], '3330000002'],
  ['they have got a second number', ['3330000002', '3330000001'], '3330000001'],
])('pays a contact at one of their current numbers when %s: %j', async (_, numbers, paid) => {
  const { contact, payee } = open(MOBILE_NUMBER);
  const ada = (...all: readonly string[]) => ({ id: 4, telefono: all.map((numero) => ({ numero })) });
  await payee.take(ada('3330000001'));
  TestBed.inject(RootContext).emit('rubrica:contact-changed', { id: 4, contact: ada(...numbers) });
  expect(contact.value).toBe(paid);
  expect(payee.contacts().map(({ id }) => id)).toEqual(numbers);
});

it('tops up the current number of a contact who was changed while the form was loading', async () => {
  const { contact, payee } = open(MOBILE_NUMBER);
  const ada = (numero: string) => ({ id: 4, telefono: [{ numero }] });
  current = ada('3330000002');
  await payee.take(ada('3330000001'));
  expect(contact.value).toBe('3330000002');
});

it('shows the name of the contact, also after it was edited', async () => {
  const { payee } = open(MOBILE_NUMBER);
  const ada = { id: 4, alias: 'Ada', telefono: [{ numero: '3330000001' }] };
  await payee.take(ada);
  TestBed.inject(RootContext).emit('rubrica:contact-changed', { id: 4, contact: { ...ada, alias: 'Adele' } });
  expect(payee.name()).toBe('Adele');
});

it('clears only what the contact has prefilled when somebody else is paid', async () => {
  const { condivisione, iban, payee } = open(MOBILE_NUMBER);
  const mine = [{ canaleComunicazione: 'EMAIL', destinatario: 'me@example.org' } as const];
  condivisione.setValue(mine);
  await payee.take({ id: 4, alias: 'Ada', telefono: [{ numero: '3330000001' }], iban: [{ iban: 'IT1' }] });
  await payee.take({ id: 5, alias: 'Bruno', telefono: [{ numero: '3330000002' }] });
  expect([condivisione.value, iban.value]).toEqual([mine, '']);
});

it.each([
  ['forgets the people to notify once another number is typed over that of an order', '3330000001', []],
  ['keeps the people to notify of a draft without a number', '', ['ada@example.org']],
])('%s', (_, number, left) => {
  const { condivisione, contact, payee } = open(MOBILE_NUMBER);
  condivisione.setValue([{ canaleComunicazione: 'EMAIL', destinatario: 'ada@example.org' }]);
  payee.fill('', number);
  contact.setValue('3330000002');
  expect(condivisione.value.map(({ destinatario }) => destinatario)).toEqual(left);
});

it.each([
  ['all accounts are replaced', ['IT3'], 'IT3'],
  ['another account is replaced', ['IT3', 'IT2'], 'IT2'],
])("pays into one of the contact's current accounts when %s", async (_, ibans, paid) => {
  const { contact, iban, payee } = open(MOBILE_NUMBER);
  const telefono = ['3330000001', '3330000002'].map((numero) => ({ numero }));
  const ada = (...all: readonly string[]) => ({ id: 4, telefono, iban: all.map((one) => ({ iban: one })) });
  await payee.take(ada('IT1', 'IT2'));
  expect(iban.value).toBe('IT1');
  contact.setValue('3330000002');
  iban.setValue('IT2');
  TestBed.inject(RootContext).emit('rubrica:contact-changed', { id: 4, contact: ada(...ibans) });
  expect([contact.value, iban.value]).toEqual(['3330000002', paid]);
});
