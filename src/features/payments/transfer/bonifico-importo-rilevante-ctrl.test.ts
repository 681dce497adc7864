import { Bonifico } from './bonifico';
import { BonificoImportoRilevanteCtrl } from './bonifico-importo-rilevante-ctrl';
import { openTransfer, validate } from './transfer-testing';

const house: Bonifico = {
  contoAddebito: 2,
  importo: 90000,
  naturaMovimento: 'BIR',
  motivazionePagamento: 'BIRI',
  nomeBeneficiario: 'Notaio',
  ibanBeneficiario: 'IT9',
  causale: 'Casa',
};
const whole = { perContoDi: { intestazione: 'Ada' }, datiEsecuzioneBonifico: { bic: 'KSTXIT2V' } };

it.each<[string, object, Bonifico]>([
  [
    'with all fields that the bank asks for',
    { 'DEFAULT.BONIFICOBIR.PERCONTODI': true, 'DEFAULT.BONIFICOBIR.BIC_INSERIBILE': true },
    whole,
  ],
  [
    'without the fields that only an ordinary transfer has',
    { 'DEFAULT.BONIFICOSEPA.PERCONTODI': true, 'DEFAULT.BONIFICOSEPA_BIC_INSERIBILE': true },
    { datiEsecuzioneBonifico: {} },
  ],
])('repeats an order %s', async (_, parameters, sent) => {
  const repeat: Bonifico = { ...house, ...whole, idContattoBeneficiario: 3 };
  const screen = await openTransfer(BonificoImportoRilevanteCtrl, { repeat }, parameters);
  await screen['order'].validateRequest();
  expect(validate.mock.lastCall![0]).toEqual({
    ...house,
    ...sent,
    bozza: null,
    condivisione: [],
    contoAddebitoIban: 'IT2',
    dataEsecuzione: expect.any(String),
  });
});

it('selects the first reason that the bank does not exclude', async () => {
  const screen = await openTransfer(
    BonificoImportoRilevanteCtrl,
    {},
    { 'DEFAULT.BONIFICOBIR.ESCLUDIMOTIVAZIONE': 'BIRO' },
  );
  expect(screen['entry'].form.value.motivazione?.id).toBe('BIRI');
});
