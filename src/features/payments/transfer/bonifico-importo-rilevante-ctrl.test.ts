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
    'with all that the bank asks for',
    { 'DEFAULT.BONIFICOBIR.PERCONTODI': true, 'DEFAULT.BONIFICOBIR.BIC_INSERIBILE': true },
    whole,
  ],
  [
    'whatever the bank asks of an ordinary transfer',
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

it('proposes the first reason that the bank does not leave out', async () => {
  const screen = await openTransfer(
    BonificoImportoRilevanteCtrl,
    {},
    { 'DEFAULT.BONIFICOBIR.ESCLUDIMOTIVAZIONE': 'BIRO' },
  );
  expect(screen['entry'].form.value.motivazione?.id).toBe('BIRI');
});
