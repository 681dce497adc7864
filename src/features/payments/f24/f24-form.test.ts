import { today } from '@/core/formats/dates';
import { F24 } from './f24';
import { calculateTotalAmount } from './f24-balance';
import { f24Form, fromF24, readRow, takeTaxpayer, toF24 } from './f24-form';

const flags = { ravvedimento: 'N', acconto: 'N', immobiliVariati: 'N', saldo: 'S' } as const;
const row = {
  ...flags,
  sezione: 'EL',
  codiceTributo: '3944',
  codiceEnte: 'X731',
  numeroImmobili: 2,
  rateazione: '0102',
  annoRiferimento: 2026,
  detrazione: 0,
  importoDebito: 100.5,
  importoCredito: 0,
} as const;
const sent: F24 = {
  id: 4,
  contribuente: {
    codiceFiscale: 'FRRLVI86D52X731W',
    annoImpostaSolare: true,
    codiceFiscaleTutore: '01234567890',
    codiceIdentificativoCFTutore: '02',
    datiAnagrafici: {
      cognome: 'D\u2019ESTE',
      nome: 'LIVIA',
      dataNascita: '1986-04-12T00:00+0200',
      sesso: 'F',
      comune: 'VALDIRENA',
      provincia: 'VD',
    },
  },
  semplificato: { codiceUfficio: 'VDA', codiceAtto: '77', identificativoOperazione: 'ID', righe: [row] },
};

it.each([
  ['one back office', true, { codiceUfficio: null, codiceAtto: null }],
  ['the other one, which wants to know of the deed', false, { codiceUfficio: 'VDA', codiceAtto: '77' }],
])('sends an order that fills the form to %s', (_, isSP, office) => {
  const form = f24Form();
  fromF24(form, sent);
  const order = toF24(form, isSP);
  expect(order).toMatchObject({
    saldoFinale: '100.50',
    contribuente: {
      ...sent.contribuente,
      datiAnagrafici: {
        ...sent.contribuente!.datiAnagrafici,
        cognome: "D'ESTE",
        dataNascita: '1986-04-12',
      },
    },
    semplificato: { ...office, identificativoOperazione: 'ID', righe: [row] },
    tipologia: 'SEMPLIFICATO',
  });
  expect(order.campiF24SP === null).toBe(!isSP);
  expect(order.campiF24DelegheRB === null).toBe(isSP);
});

it('says nothing of what is not known yet', () => {
  const form = f24Form();
  form.controls.contribuente.patchValue({ nome: 'Livia', codiceFiscale: 'FRRLVI86D52X731W' });
  const { righe } = form.controls;
  righe.setValue([readRow({ codiceTributo: '', codiceEnte: '', importoDebito: 5 })]);
  const { contribuente, semplificato } = toF24(form, true);
  expect(contribuente?.datiAnagrafici).toEqual({ nome: 'Livia' });
  expect(semplificato?.righe).toMatchObject([{ codiceTributo: null, codiceEnte: null }]);
});

it('keeps a row whose section is not chosen yet, and drops one with nothing in it', () => {
  const form = f24Form();
  const nothing = { ...flags, saldo: 'N', sezione: null, importoDebito: 0 } as const;
  fromF24(form, { semplificato: { righe: [nothing, { ...nothing, importoDebito: '12,50' }] } });
  expect(form.value.righe).toMatchObject([{ sezione: null, importoDebito: 12.5 }]);
});

it.each([
  [[], '0.00'],
  [[{ importoDebito: 100, importoCredito: '30,50', detrazione: 10 }], '59.50'],
  [[{ importoDebito: 0.1 }, { importoDebito: 0.2 }, { importoCredito: null }], '0.30'],
  [[{ importoDebito: 10, importoCredito: 15 }], '-5.00'],
  [[{ importoDebito: '1.250,00', importoCredito: '250.00' }, { importoDebito: '1.000' }], '2000.00'],
])('counts what is due, offset and deducted: %j', (rows, total) => {
  expect(calculateTotalAmount(rows)).toBe(total);
});

it('keeps the later day of a draft, and pays an order that is made again today', () => {
  const form = f24Form();
  const later = { ...sent, dataOperazione: '2999-01-07' };
  fromF24(form, { ...later, bozza: { dataUltimaModifica: '2026-01-01' } });
  expect(form.value.dataOperazione).toBe('2999-01-07');
  fromF24(form, later);
  expect(form.value.dataOperazione).toBe(today());
});

it.each([
  ['his name is written otherwise', { cognome: 'Neri', nome: 'Ada M.', cf: 'ADA' }, false, 'GUARDIAN'],
  ['the tax code was wrong', { cognome: 'NERI', nome: 'Ada', cf: 'ADA2' }, false, 'GUARDIAN'],
  ['he is another one', { cognome: 'Neri', nome: 'Bruno', cf: 'BRUNO' }, false, null],
  ['he is another one, and the customer has typed it', { nome: 'Bruno', cf: 'BRUNO' }, true, 'GUARDIAN'],
])('who pays for the taxpayer of a draft, when %s', (_, contact, isTyped, left) => {
  const form = f24Form();
  const { codiceFiscaleTutore } = form.controls.contribuente.controls;
  fromF24(form, {
    contribuente: {
      codiceFiscale: 'ADA',
      codiceFiscaleTutore: 'GUARDIAN',
      datiAnagrafici: { cognome: 'Neri', nome: 'Ada' },
    },
  });
  if (isTyped) codiceFiscaleTutore.markAsDirty();
  takeTaxpayer(form, contact);
  expect(codiceFiscaleTutore.value).toBe(left);
});

it.each([
  [
    'goes with a taxpayer who is typed over',
    { cognome: 'Neri', nome: 'Bruno', codiceFiscale: 'BRUNO' },
    null,
  ],
  ['stays when a letter of the name is corrected', { nome: 'Adele' }, 'GUARDIAN'],
  ['stays when the tax code is typed anew', { codiceFiscale: '' }, 'GUARDIAN'],
])('the guardian of a sent order %s', (_, typed, left) => {
  const form = f24Form();
  const datiAnagrafici = { cognome: 'Neri', nome: 'Ada' };
  fromF24(form, {
    contribuente: { codiceFiscale: 'ADA', codiceFiscaleTutore: 'GUARDIAN', datiAnagrafici },
  });
  for (const [name, value] of Object.entries(typed)) form.controls.contribuente.patchValue({ [name]: value });
  expect(form.value.contribuente!.codiceFiscaleTutore).toBe(left);
});

it('keeps the guardian of a draft without a name while its tax code is corrected, but not for a contact', () => {
  const form = f24Form();
  const { contribuente } = form.controls;
  fromF24(form, { contribuente: { codiceFiscale: 'ADB', codiceFiscaleTutore: 'GUARDIAN' } });
  for (const codiceFiscale of ['', 'ADA']) contribuente.patchValue({ codiceFiscale });
  contribuente.patchValue({ cognome: 'Neri' });
  expect(contribuente.value.codiceFiscaleTutore).toBe('GUARDIAN');
  takeTaxpayer(form, { cognome: 'Neri', nome: 'Bruno', cf: 'BRUNO' });
  expect(contribuente.value.codiceFiscaleTutore).toBeNull();
});

it('tells taxpayers without a tax code apart by their names', () => {
  const form = f24Form();
  const datiAnagrafici = { cognome: 'Neri', nome: 'Ada' };
  fromF24(form, { contribuente: { codiceFiscaleTutore: 'GUARDIAN', datiAnagrafici } });
  takeTaxpayer(form, { cognome: 'Neri', nome: 'Bruno' });
  expect(form.value.contribuente!.codiceFiscaleTutore).toBeNull();
});

it('takes as much of a contact as the form of the tax office holds', () => {
  const form = f24Form();
  takeTaxpayer(form, { cognome: 'c'.repeat(50), nome: 'n'.repeat(50), luogoNascita: 'l'.repeat(50) });
  expect(form.value.contribuente).toMatchObject({
    cognome: 'c'.repeat(40),
    nome: 'n'.repeat(20),
    comune: 'l'.repeat(25),
  });
});

it('takes a company by its one name', () => {
  const form = f24Form();
  takeTaxpayer(form, { azienda: 'Idraulica Benassuti', cf: '01234567890' });
  expect(form.value.contribuente).toMatchObject({ cognome: 'Idraulica Benassuti', nome: '' });
});
