import { BonificoEsteroCtrl } from './bonifico-estero-ctrl';
import { BonificoEstero } from './estero';
import { openTransfer, validate } from './transfer-testing';

const rent: BonificoEstero = {
  contoAddebito: 2,
  importo: 100,
  divisa: 'USD',
  nomeBeneficiario: 'John',
  ibanBeneficiario: '12345',
  codicePaese: '069',
  localita: 'Ellerdale',
  indirizzo: '1 Main Street',
  causale: 'Rent',
  tipoAddebito: 'OUR',
  circuitoSepa: true,
  datiEsecuzioneBonifico: { bic: 'ELRDUS33' },
};
const parameters = {
  'DEFAULT.BONIFICOESTERO.TIPOSPESE': ['SHA', 'OUR'],
  'DEFAULT.BONIFICOESTERO.SEPA': 'DECIDEUTENTE',
};

it.each<[string, object, BonificoEstero, BonificoEstero]>([
  ['unchanged', parameters, rent, rent],
  [
    'without the choices that the bank does not offer',
    {},
    { ...rent, divisa: 'XXX', codicePaese: '999', datiEsecuzioneBonifico: null },
    {
      ...rent,
      divisa: undefined,
      codicePaese: undefined,
      tipoAddebito: undefined,
      circuitoSepa: false,
      datiEsecuzioneBonifico: { bic: null },
    },
  ],
])('repeats an order %s', async (_, given, repeat, sent) => {
  const screen = await openTransfer(BonificoEsteroCtrl, { repeat }, given);
  await screen['order'].validateRequest();
  expect(validate.mock.lastCall![0]).toEqual({
    ...sent,
    idContattoBeneficiario: null,
    bozza: null,
    condivisione: [],
  });
});

it('never converts an amount with the rate of another currency', async () => {
  const screen = await openTransfer(BonificoEsteroCtrl, { repeat: rent });
  const { exchange, form, choices } = {
    exchange: screen['exchange'],
    form: screen['form'],
    choices: screen['choices'],
  };
  const worth = () => [exchange.rate(), exchange.euros(), exchange.limit(200)];
  expect(worth()).toEqual([1.25, 80, 250]);
  form.controls.valuta.setValue(choices().valute[1]!);
  expect(worth()).toEqual([undefined, null, undefined]);
  await vi.waitFor(() => expect(worth()).toEqual([null, null, undefined]));
});

it('clears the address when another payee is typed', async () => {
  const { form } = (await openTransfer(BonificoEsteroCtrl, { repeat: rent })) as unknown as {
    form: BonificoEsteroCtrl['form'];
  };
  form.patchValue({ ibanBeneficiario: '999', localita: 'Newtown', nomeBeneficiario: 'Mary' });
  expect(form.getRawValue()).toMatchObject({ paese: null, indirizzo: '', localita: 'Newtown', bic: '' });
});
