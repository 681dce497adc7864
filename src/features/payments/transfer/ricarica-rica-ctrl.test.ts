import { toDay } from '@/core/formats/dates';
import { Bonifico } from './bonifico';
import { RicaricaRicaCtrl } from './ricarica-rica-ctrl';
import { openTransfer, validate } from './transfer-testing';

const topUp: Bonifico = {
  contoAddebito: 1,
  contoAddebitoIban: 'IT1',
  naturaMovimento: 'SCT',
  motivazionePagamento: 'RICA',
  nomeBeneficiario: 'Livia 8',
  ibanBeneficiario: 'IT8',
};

// In Italy it is already 22 December.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-21T23:30:00Z') }));
afterEach(() => void vi.useRealTimers());

it.each<[string, Bonifico, Bonifico]>([
  ['a new order, to the card that the bank names', {}, topUp],
  [
    'a repeated order, to the card that has replaced the former one',
    {
      contoAddebito: 2,
      importo: 50,
      nomeBeneficiario: 'Livia 9',
      ibanBeneficiario: 'IT9',
      causale: 'Top-up',
    },
    {
      ...topUp,
      contoAddebito: 2,
      contoAddebitoIban: 'IT2',
      importo: 50,
      causale: 'Top-up',
    },
  ],
  [
    'a repeated order, to the second card, whose IBAN is written differently',
    { contoAddebito: 1, importo: 50, nomeBeneficiario: 'Livia 7', ibanBeneficiario: 'it 7' },
    { ...topUp, importo: 50, nomeBeneficiario: 'Livia 7', ibanBeneficiario: 'IT7' },
  ],
  [
    'an order from a search',
    { importo: 50, motivazionePagamento: 'ORDI', idContattoBeneficiario: 3, dataEsecuzione: '2020-01-02' },
    { ...topUp, importo: 50 },
  ],
])('sends %s', async (_, repeat, sent) => {
  const screen = await openTransfer(RicaricaRicaCtrl, Object.keys(repeat).length ? { repeat } : {});
  await screen['order'].validateRequest();
  const { dataEsecuzione, ...order } = JSON.parse(JSON.stringify(validate.mock.lastCall![0])) as Bonifico;
  expect(order).toEqual({ causale: '', bozza: null, condivisione: [], datiEsecuzioneBonifico: {}, ...sent });
  expect(toDay(dataEsecuzione)).toBe('2026-12-22');
});
