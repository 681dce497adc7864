import { contactForm, fromForm } from './contact-fields';

const ada = {
  id: 4,
  tipoContatto: 'A' as const,
  alias: 'Ada',
  piva: '07731',
  sesso: 'F' as const,
  dataNascita: '1969-02-12T00:00+0100',
  provinciaNascita: 'XX',
  indirizzo: { indirizzo: null, comune: 'Valdirena', cap: null, provincia: 'BL', paese: 'IT' },
  telefono: [
    { seq: 1, numero: '+39 333 1234567', isDefault: false, etichetta: 'casa' },
    { seq: 2, numero: '3339999999', isDefault: true, etichetta: null },
  ],
  email: [],
  iban: [{ seq: 1, iban: 'IT60X0542811101000000123456', ibanAlias: null, bic: null, isDefault: true }],
};
const PROVINCES = [{ id: 'BL', label: 'Belluno' }];

it('keeps all data of an unedited contact, including what no field shows', () => {
  expect(fromForm(contactForm(ada, PROVINCES), ada)).toEqual({
    ...ada,
    azienda: null,
    cf: null,
    nome: null,
    cognome: null,
    luogoNascita: null,
    telefono: [{ ...ada.telefono[0], numero: '3331234567' }, ada.telefono[1]],
  });
});

it('applies the edits to a copy of the contact, and leaves out entries that were cleared', () => {
  const before = structuredClone(ada);
  const form = contactForm(ada, PROVINCES);
  const { telefono, iban, dataNascita, indirizzo } = form.controls;
  telefono.at(0).controls.numero.setValue(' ');
  iban.at(0).controls.iban.setValue('');
  dataNascita.setValue('1970-07-01');
  indirizzo.controls.comune.setValue('');
  expect(fromForm(form, ada)).toMatchObject({
    // `seq` stays the number of the row, even if an earlier row was cleared.
    telefono: [{ seq: 2, numero: '3339999999', isDefault: true }],
    iban: [],
    dataNascita: '1970-07-01T00:00:00+01:00',
    indirizzo: { comune: null, provincia: 'BL', paese: 'IT' },
  });
  expect(ada).toEqual(before);
});

it('needs only a name for a new contact', () => {
  const form = contactForm({}, []);
  expect(form.invalid).toBe(true);
  form.controls.alias.setValue('Ada');
  expect(form.valid).toBe(true);
  expect(fromForm(form, {})).toMatchObject({
    tipoContatto: 'P',
    alias: 'Ada',
    telefono: [],
    email: [],
    iban: [],
  });
});

it('clears the BIC when the IBAN changes to another bank', () => {
  const [account] = ada.iban;
  const form = contactForm({ ...ada, iban: [{ ...account!, bic: 'BLOPIT22' }] }, []);
  const { iban, bic } = form.controls.iban.at(0).controls;
  iban.setValue('IT60X054281110100000012345');
  expect(bic.value).toBe('BLOPIT22');
  iban.setValue('DE89370400440532013000');
  expect(bic.value).toBe('');
});
