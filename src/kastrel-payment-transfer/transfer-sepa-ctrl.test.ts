import { Platform } from '../device/platform';
import { IbanServices } from '../kastrel-core/overlays/iban-services';
import { openTransfer } from './transfer-testing';
import { TransferSepaCtrl } from './transfer-sepa-ctrl';

const contact = {
  alias: 'Bruno',
  iban: [
    { iban: 'IT1', bic: 'ONE' },
    { iban: 'IT2', bic: 'TWO' },
  ],
};

it.each([
  ['the first account of a contact', false, undefined, { ibanBeneficiario: 'IT1', bic: 'ONE' }],
  ['the one that is chosen', true, 'IT2', { ibanBeneficiario: 'IT2', bic: 'TWO' }],
  ['none while none is chosen', true, undefined, { ibanBeneficiario: '', bic: '' }],
])('pays to %s', async (_, split, chosen, paid) => {
  const screen = await openTransfer(TransferSepaCtrl, {}, { 'BONIFICOSEPA.IBAN_SUDDIVISO': split }, [
    { provide: Platform, useValue: { kind: 'web' } },
    { provide: IbanServices, useValue: { selezionaAltroIban: async () => chosen } },
  ]);
  const form = screen['form'];
  form.patchValue({ nomeBeneficiario: 'Ada', ibanBeneficiario: 'IT9', bic: 'NINE' });
  screen['addressBookCallback'](contact);
  await Promise.resolve();
  expect(form.value).toMatchObject({ nomeBeneficiario: 'Bruno', ...paid });
});
