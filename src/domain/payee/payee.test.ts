import { FormControl, FormGroup } from '@angular/forms';
import { TestBed } from '@angular/core/testing';
import { RootContext } from '@/core/root-context';
import { Condivisione } from '@/orders/order/order';
import { IbanCalculatorService } from '../iban/iban-calculator-service';
import { IbanServices } from '../iban/iban-services';
import { RubricaServices } from '../rubrica/rubrica-services';
import { Payee, payeeControls } from './payee';

const IBAN = 'IT60X0542811101000000123456';
const email = (destinatario: string) => ({ canaleComunicazione: 'EMAIL', destinatario }) as const;
const bruno = {
  id: 3,
  alias: 'Bruno',
  iban: [
    { iban: 'IT1', bic: 'ONE', isDefault: true },
    { iban: 'IT2', bic: 'TWO' },
  ],
  email: [{ indirizzo: 'bruno@example.org' }],
};
const his = {
  idContattoBeneficiario: 3,
  condivisione: [email('bruno@example.org'), email('me@example.org')],
};
const stranger = { idContattoBeneficiario: null, bic: '', condivisione: [email('me@example.org')] };

/** The contact as the address book has it now, if it isn't the one that was picked. */
let current: object | undefined;
beforeEach(() => (current = undefined));

function open() {
  const form = new FormGroup({
    ...payeeControls(),
    condivisione: new FormControl<readonly Condivisione[]>([], { nonNullable: true }),
    localita: new FormControl(''),
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: IbanCalculatorService, useValue: {} },
      { provide: IbanServices, useValue: {} },
      { provide: RubricaServices, useValue: { current: (contact: object) => current ?? contact } },
    ],
  });
  const codiceFiscale = new FormControl('', { nonNullable: true });
  const options = { codiceFiscale, more: [form.controls.localita] };
  return {
    codiceFiscale,
    form,
    payee: TestBed.runInInjectionContext(() => new Payee(form.controls, options)),
  };
}

it.each<[string, Partial<ReturnType<typeof open>['form']['value']>[], object]>([
  ['the name is corrected', [{ nomeBeneficiario: 'Bruno Ferri' }], { ...his, bic: 'ONE' }],
  ['another of their accounts is chosen', [{ ibanBeneficiario: 'IT2' }], { ...his, bic: 'TWO' }],
  // The bank may exempt a contact from the password, so their id must not go with somebody else's account.
  [
    "somebody else's account is typed",
    [{ ibanBeneficiario: IBAN }],
    { ...his, idContattoBeneficiario: null },
  ],
  [
    'their own account is typed again',
    [{ ibanBeneficiario: IBAN }, { ibanBeneficiario: 'IT2' }],
    { ...his, bic: 'TWO' },
  ],
  [
    'name and IBAN are typed over, the name first',
    [{ nomeBeneficiario: 'Lucia' }, { ibanBeneficiario: IBAN }],
    stranger,
  ],
  [
    'name and IBAN are typed over, the IBAN first',
    [{ ibanBeneficiario: IBAN }, { nomeBeneficiario: 'Lucia' }],
    stranger,
  ],
])('knows whether the picked contact is still paid when %s', (_, typed, left) => {
  const { form, payee } = open();
  payee.take(bruno);
  form.controls.condivisione.setValue([...form.controls.condivisione.value, email('me@example.org')]);
  typed.forEach((fields) => form.patchValue(fields));
  expect(form.value).toMatchObject(left);
});

it.each<[string, readonly string[] | undefined, object]>([
  [
    'the IBAN in the form, the default one is filled in',
    ['IT3', 'IT2'],
    { ibanBeneficiario: 'IT3', idContattoBeneficiario: 3 },
  ],
  [
    'another IBAN, the one in the form stays',
    ['IT3', 'IT1'],
    { ibanBeneficiario: 'IT1', idContattoBeneficiario: 3 },
  ],
  [
    'the whole contact, only the contact id is cleared',
    undefined,
    { ibanBeneficiario: 'IT1', idContattoBeneficiario: null },
  ],
])('when the address book loses %s', (_, ibans, left) => {
  const { form, payee } = open();
  payee.take(bruno);
  const contact = ibans && { ...bruno, iban: ibans.map((iban) => ({ iban })) };
  TestBed.inject(RootContext).emit('rubrica:contact-changed', { id: 3, contact });
  expect(form.value).toMatchObject({ nomeBeneficiario: 'Bruno', ...left });
  for (const iban of ['IT2', form.value.ibanBeneficiario]) form.patchValue({ ibanBeneficiario: iban });
  expect(form.value).toMatchObject(left);
  // An account that the contact no longer has is treated like that of a stranger.
  form.patchValue({ ibanBeneficiario: ibans?.includes('IT1') ? 'IT2' : 'IT1' });
  expect(form.value.idContattoBeneficiario).toBeNull();
});

it('pays a contact as changed while the form was loading', () => {
  const { form, payee } = open();
  current = { ...bruno, iban: [{ iban: 'IT9' }] };
  payee.take(bruno);
  expect(form.value.ibanBeneficiario).toBe('IT9');
});

it('updates IBAN and people to notify from the address book, but not what the customer has chosen', () => {
  const { form, payee } = open();
  const read = (ibans: readonly string[], ...emails: readonly string[]) => [
    {
      ...bruno,
      iban: ibans.map((iban) => ({ iban, bic: 'NEW' })),
      email: emails.map((indirizzo) => ({ indirizzo })),
    },
  ];
  payee.take({ ...bruno, email: ['one', 'two', 'three'].map((indirizzo) => ({ indirizzo })) });
  // The customer has chosen the second account, removed the second e-mail address and added their own.
  form.patchValue({ ibanBeneficiario: 'IT2', condivisione: [email('one'), email('three'), email('me')] });
  const root = TestBed.inject(RootContext);
  root.emit('rubrica:contacts-read', read(['IT1', 'IT9'], 'one', 'two', 'four'));
  expect(form.value).toMatchObject({
    ibanBeneficiario: 'IT9',
    bic: 'NEW',
    idContattoBeneficiario: 3,
    condivisione: [email('one'), email('four'), email('me')],
  });
  root.emit('rubrica:contacts-read', read(['IT1'], 'one'));
  expect(form.value).toMatchObject({
    ibanBeneficiario: 'IT1',
    condivisione: [email('one'), email('me')],
  });
  // Typing another payee removes the contact, and the people to notify who came with them.
  form.patchValue({ nomeBeneficiario: 'Lucia', ibanBeneficiario: IBAN });
  expect(form.value.condivisione).toEqual([email('me')]);
});

const corrected = { ...bruno, alias: 'Bruno Ferri', cf: 'NEW' };

it.each<[string, { nome?: string; cf?: string }, object]>([
  ['takes the corrected name and tax code of a contact', {}, { nome: 'Bruno Ferri', cf: 'NEW' }],
  ['leaves a name that the customer has typed', { nome: 'B. Ferri' }, { nome: 'B. Ferri', cf: 'NEW' }],
  ['leaves a tax code that the customer has typed', { cf: 'MINE' }, { nome: 'Bruno Ferri', cf: 'MINE' }],
])('%s', (_, { nome, cf }, left) => {
  const { codiceFiscale, form, payee } = open();
  payee.take(bruno);
  if (nome) form.patchValue({ nomeBeneficiario: nome });
  if (cf) codiceFiscale.setValue(cf);
  const root = TestBed.inject(RootContext);
  root.emit('rubrica:contacts-read', [bruno]);
  root.emit('rubrica:contact-changed', { id: 3, contact: corrected });
  expect({ nome: form.value.nomeBeneficiario, cf: codiceFiscale.value }).toEqual(left);
  // With the new name, the payee is still the contact, even if the account is another one.
  form.patchValue({ nomeBeneficiario: 'Bruno Ferri', ibanBeneficiario: IBAN });
  expect(form.value.condivisione).toEqual([email('bruno@example.org')]);
  form.patchValue({ nomeBeneficiario: 'Lucia' });
  expect(form.value.condivisione).toEqual([]);
  // The contact's tax code must not stay for another payee. One that the customer has typed does.
  expect(codiceFiscale.value).toBe(cf ?? '');
});

it('keeps the name and tax code of an order, whatever the address book has', () => {
  const { codiceFiscale, form, payee } = open();
  form.patchValue({ nomeBeneficiario: 'BRUNO', idContattoBeneficiario: 3, ibanBeneficiario: 'IT1' });
  codiceFiscale.setValue('OLD');
  payee.filled();
  const root = TestBed.inject(RootContext);
  root.emit('rubrica:contacts-read', [bruno]);
  root.emit('rubrica:contact-changed', { id: 3, contact: corrected });
  expect([form.value.nomeBeneficiario, codiceFiscale.value]).toEqual(['BRUNO', 'OLD']);
});

it('keeps what was typed before a contact was picked, and clears it when another contact is picked', () => {
  const { form, payee } = open();
  form.patchValue({ localita: 'Bern' });
  payee.take({ id: 4, alias: 'Ada', iban: [{ iban: 'IT9' }] });
  expect(form.value.localita).toBe('Bern');
  form.patchValue({ localita: 'Basel' });
  payee.take({ id: 4, alias: 'Ada', iban: [{ iban: 'IT9' }] });
  expect(form.value.localita).toBe('Basel');
  payee.take(bruno);
  expect(form.value).toMatchObject({ localita: '', ibanBeneficiario: 'IT1' });
});

it.each([
  ['clears the address of a contact when another one with the same name is picked', 'IT9', ''],
  ['keeps the address when a second entry of the same contact is picked', 'IT1', 'Basel'],
])('%s', (_, iban, left) => {
  const { form, payee } = open();
  payee.take(bruno);
  form.patchValue({ localita: 'Basel' });
  payee.take({ ...bruno, id: 4, iban: [{ iban }] });
  expect(form.value).toMatchObject({ ibanBeneficiario: iban, localita: left });
});

it.each([
  ['before', ['bic', 'ibanBeneficiario']],
  ['after', ['ibanBeneficiario', 'bic']],
] as const)('clears a BIC typed %s the IBAN once the IBAN of another bank is typed', (_, order) => {
  const { form } = open();
  const typed = { ibanBeneficiario: IBAN, bic: 'BLOPIT22' };
  order.forEach((field) => form.controls[field].setValue(typed[field]));
  // The customer corrects a wrong check digit.
  for (const iban of [IBAN.replace('60', '61'), IBAN.replace('60', '6'), IBAN]) {
    form.patchValue({ ibanBeneficiario: iban });
    expect(form.value.bic).toBe('BLOPIT22');
  }
  form.patchValue({ ibanBeneficiario: 'IT33R0773101600000000031187' });
  expect(form.value.bic).toBe('');
});

it('clears the BIC when an IBAN replaces another kind of account number, and the other way round', () => {
  const { form } = open();
  for (const iban of ['123456789', IBAN, '123456789']) {
    form.patchValue({ ibanBeneficiario: iban });
    expect(form.value.bic).toBe('');
    form.patchValue({ bic: 'CITIUS33' });
  }
});

it('clears contact id and people to notify of an order once another payee is typed', () => {
  const { form, payee } = open();
  form.setValue({
    nomeBeneficiario: 'Bruno',
    idContattoBeneficiario: 3,
    ibanBeneficiario: 'IT1',
    bic: '',
    condivisione: [email('bruno@example.org')],
    localita: '',
  });
  payee.filled();
  form.patchValue({ nomeBeneficiario: 'Lucia', ibanBeneficiario: IBAN });
  expect(form.value).toMatchObject({ idContattoBeneficiario: null, condivisione: [] });
});

it('keeps all details of a draft without an IBAN while the payee is completed', () => {
  const { form, payee } = open();
  form.patchValue({
    nomeBeneficiario: 'Lucia',
    condivisione: [email('lucia@example.org')],
    localita: 'Bern',
  });
  payee.filled();
  form.patchValue({ ibanBeneficiario: 'IT1' });
  form.patchValue({ nomeBeneficiario: 'Luzia', ibanBeneficiario: 'IT2' });
  expect(form.value).toMatchObject({ condivisione: [email('lucia@example.org')], localita: 'Bern' });
});
