import { Platform } from '@/device/platform';
import { IbanServices } from '@/domain/iban/iban-services';
import { Bonifico } from './bonifico';
import { openTransfer, validate } from './transfer-testing';
import { TransferSepaCtrl } from './transfer-sepa-ctrl';

const contact = {
  alias: 'Bruno',
  iban: [
    { iban: 'IT2', bic: 'TWO' },
    { iban: 'IT1', bic: 'ONE', isDefault: true },
  ],
};

it.each([
  ['their default account', false, undefined, { ibanBeneficiario: 'IT1', bic: 'ONE' }],
  ['the account that the customer chooses', true, 'IT2', { ibanBeneficiario: 'IT2', bic: 'TWO' }],
  ['no account until the customer chooses one', true, undefined, { ibanBeneficiario: '', bic: '' }],
])('a contact fills in %s', async (_, split, chosen, paid) => {
  const screen = await openTransfer(TransferSepaCtrl, {}, { 'BONIFICOSEPA.IBAN_SUDDIVISO': split }, [
    { provide: Platform, useValue: { kind: 'web' } },
    { provide: IbanServices, useValue: { selezionaAltroIban: async () => chosen } },
  ]);
  const { form, payee } = screen['entry'];
  form.patchValue({ nomeBeneficiario: 'Ada', ibanBeneficiario: 'IT9', bic: 'NINE' });
  payee.take(contact);
  await Promise.resolve();
  expect(form.value).toMatchObject({ nomeBeneficiario: 'Bruno', ...paid });
});

it('sends an instant transfer when the customer asks for one', async () => {
  const screen = await openTransfer(TransferSepaCtrl, {}, { 'SCI.ABILITAZIONE': true }, [
    { provide: Platform, useValue: { kind: 'web' } },
  ]);
  for (const [instant, naturaMovimento] of [
    [true, 'SCI'],
    [false, 'SCT'],
  ] as const) {
    screen['entry'].form.controls.instant.setValue(instant);
    screen['entry'].reasons.choose();
    await screen['order'].validateRequest();
    expect(validate).toHaveBeenLastCalledWith(expect.objectContaining({ naturaMovimento }));
  }
});

it('never replaces a reason that the bank does not offer by the default one', async () => {
  const gone: Bonifico = { motivazionePagamento: 'GONE', naturaMovimento: 'SCT' };
  const screen = await openTransfer(TransferSepaCtrl, { repeat: gone }, {}, [
    { provide: Platform, useValue: { kind: 'web' } },
  ]);
  const { form, reasons } = screen['entry'];
  const { motivazione } = form.controls;
  expect(motivazione.value).toBeNull();
  motivazione.setValue(reasons.offered().find(({ id }) => id === 'AFFI')!);
  await screen['order'].use({ title: '', order: gone }, true);
  expect(motivazione.value?.id).toBe('AFFI');
});

it.each([
  ['if the payee stays the same', {}, 7],
  ['if only the name of the payee is corrected', { nomeBeneficiario: 'Bruno Ferri' }, 7],
  ['unless somebody else is paid', { ibanBeneficiario: 'IT9' }, undefined],
])('refers to the one-click operation %s', async (_, typed, idOneClickCollegata) => {
  const payload = { nomeBeneficiario: 'Bruno', ibanBeneficiario: 'IT1', importo: 5 };
  const screen = await openTransfer(TransferSepaCtrl, { oneClick: { id: 7, payload } }, {}, [
    { provide: Platform, useValue: { kind: 'web' } },
  ]);
  screen['entry'].form.patchValue(typed);
  await screen['order'].validateRequest();
  expect(validate).toHaveBeenLastCalledWith(expect.objectContaining({ idOneClickCollegata }));
});

it('keeps the chosen account if a recent order names none', async () => {
  const screen = await openTransfer(TransferSepaCtrl, {}, {}, [
    { provide: Platform, useValue: { kind: 'web' } },
  ]);
  const { contoDiAddebito } = screen['entry'].form.controls;
  contoDiAddebito.setValue(screen['order'].accounts()[1]!);
  await screen['order'].use({ title: '', order: { importo: 5 } }, false);
  expect(contoDiAddebito.value?.id).toBe(2);
});
