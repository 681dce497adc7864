import { Bonifico } from './bonifico';
import { GirocontoCtrl } from './giroconto-ctrl';
import { account, openTransfer, validate } from './transfer-testing';

it('keeps the account to credit until it becomes the account to debit', async () => {
  const { contoDiAddebito, contoDiAccredito } = (await openTransfer(GirocontoCtrl))['form'].controls;
  const chosen = () => [contoDiAddebito.value?.id, contoDiAccredito.value?.id];
  const conto = (id: number) => ({ ...account(id), label: '' }) as never;
  expect(chosen()).toEqual([1, 2]);
  contoDiAccredito.setValue(conto(3));
  contoDiAddebito.setValue(conto(2));
  expect(chosen()).toEqual([2, 3]);
  contoDiAddebito.setValue(conto(3));
  expect(chosen()).toEqual([3, 1]);
});

it.each<[string, Bonifico, Bonifico]>([
  [
    'to the same account, whose IBAN is written differently',
    { contoAddebito: 2, ibanBeneficiario: 'it 3', importo: 5, causale: 'Casa' },
    { contoAddebito: 2, ibanBeneficiario: 'IT3', nomeBeneficiario: 'Livia 3', importo: 5, causale: 'Casa' },
  ],
  [
    'that names no account, to the first one',
    { importo: 5 },
    { contoAddebito: 1, ibanBeneficiario: 'IT2', nomeBeneficiario: 'Livia 2', importo: 5, causale: '' },
  ],
])('repeats an order %s', async (_, repeat, sent) => {
  const screen = await openTransfer(GirocontoCtrl, { repeat });
  await screen['order'].validateRequest();
  expect(validate).toHaveBeenLastCalledWith(
    expect.objectContaining({ ...sent, naturaMovimento: 'SCT', motivazionePagamento: 'GIRO' }),
  );
});

it.each([
  ['debited', { contoAddebito: 9, ibanBeneficiario: 'IT1' }, [undefined, 1]],
  ['credited', { contoAddebito: 2, ibanBeneficiario: 'IT9' }, [2, undefined]],
])('selects no other account if the account to be %s is gone', async (_, repeat, ids) => {
  const { contoDiAddebito, contoDiAccredito } = (await openTransfer(GirocontoCtrl, { repeat }))['form']
    .controls;
  expect([contoDiAddebito.value?.id, contoDiAccredito.value?.id]).toEqual(ids);
});
