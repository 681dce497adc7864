import { TestBed } from '@angular/core/testing';
import { FormGroup } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';
import { BillEntry } from './bill-entry';
import { CBill, CBillParameters } from './cbill';

const CAR_TAX_BILLER = { codiceBiller: 'B041S', intestazione: 'Ufficio Bollo Auto', servizi: 'XX,BA' };
const parametri = {
  'EBILLING.FACILITATORI': ['PG', 'BA'],
  'EBILLING.TIPOVEICOLO': { AUTOVEICOLO: '1', MOTOVEICOLO: '2' },
};

function open(parameters: CBillParameters['parametri'] = parametri) {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'it' })] });
  const entry = TestBed.runInInjectionContext(() => new BillEntry());
  entry.started({ rapporti: [], parametri: parameters });
  return { entry, form: new FormGroup(entry.controls) };
}

const bill = { codiceBiller: 'LUM01', descrizioneBiller: 'Lumora', dataScadenza: null };
const tax = { codiceBiller: 'B041S', descrizioneBiller: 'Ufficio Bollo Auto', dataScadenza: null };

describe('an order that fills the form is sent again:', () => {
  it.each<[string, Partial<CBill>, CBill]>([
    [
      'a bill by its number, without the blanks of its groups',
      { ...bill, numeroFattura: ' BA-77 01 ', importo: 12.5 },
      { ...bill, numeroFattura: 'BA-7701', importo: 12.5 },
    ],
    [
      'a searched invoice, with the name of the biller in another field',
      {
        codiceBiller: 'LUM01',
        intestazioneBiller: 'Lumora',
        numeroFattura: '1',
        importo: 3,
        stato: 'PAGATA',
      },
      { ...bill, numeroFattura: '1', importo: 3 },
    ],
    [
      'the car tax',
      { ...tax, numeroFattura: 'BA2ab 123 cd', importo: 187.36 },
      { ...tax, numeroFattura: 'BA2AB123CD', importo: 0.01, facilitatore: 'BA' },
    ],
    [
      'an ordinary bill of the biller for the car tax',
      { ...tax, numeroFattura: '99', importo: 5 },
      { ...tax, numeroFattura: '99', importo: 5 },
    ],
  ])('%s', (_, order, sent) => {
    const { entry, form } = open();
    // Car tax data entered before must not end up in the order.
    entry.pickCarTax(CAR_TAX_BILLER);
    entry.controls.targa.setValue('ZZ999ZZ');
    entry.fromOrder(order);
    expect(entry.toOrder()).toEqual(sent);
    expect(form.valid).toBe(true);
  });
});

it('clears the car tax of the former biller when the customer types another code', () => {
  const { entry, form } = open();
  entry.pickCarTax(CAR_TAX_BILLER);
  form.patchValue({ veicolo: entry.vehicles()[0], targa: 'AB123CD' });
  expect(form.valid).toBe(true);
  entry.controls.codiceBiller.setValue('LUM01');
  expect(entry.toOrder()).toEqual({ ...bill, descrizioneBiller: '', numeroFattura: '', importo: undefined });
  expect(form.valid).toBe(false);
});

it('asks whether to pay a bill or the car tax only if both biller and bank offer the tax', () => {
  const { entry, form } = open();
  entry.pick(CAR_TAX_BILLER);
  form.patchValue({ numeroFattura: '1', importo: 5 });
  expect(form.valid).toBe(false);

  const plain = open({});
  plain.entry.pick(CAR_TAX_BILLER);
  plain.form.patchValue({ numeroFattura: '1', importo: 5 });
  expect(plain.form.valid).toBe(true);
});
