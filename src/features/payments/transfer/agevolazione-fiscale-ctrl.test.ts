import { AgevolazioneFiscaleCtrl } from './agevolazione-fiscale-ctrl';
import { Bonifico, DatiFiscali } from './bonifico';
import { openTransfer, validate } from './transfer-testing';

const work: DatiFiscali = {
  beneficiario: '01234567890',
  amministratore: 'ADMIN',
  ordinanti: ['ADA', 'BRUNO'],
};

it.each<[string, DatiFiscali | null | undefined, DatiFiscali]>([
  ['with all tax codes', work, work],
  [
    'without tax codes, adding the tax code of the account holder',
    null,
    { beneficiario: null, amministratore: null, ordinanti: ['CF2'] },
  ],
  [
    'that lacks only those who claim the relief, adding the account holder',
    { ...work, ordinanti: [] },
    { ...work, ordinanti: ['CF2'] },
  ],
])('repeats an order %s', async (_, datiFiscali, sent) => {
  const repeat: Bonifico = { contoAddebito: 2, importo: 5, motivazionePagamento: 'FIS2', datiFiscali };
  const screen = await openTransfer(AgevolazioneFiscaleCtrl, { repeat });
  await screen['order'].validateRequest();
  expect(validate).toHaveBeenLastCalledWith(
    expect.objectContaining({
      contoAddebito: 2,
      importo: 5,
      naturaMovimento: 'SCT',
      motivazionePagamento: 'FIS2',
      datiFiscali: sent,
    }),
  );
});

it('fills in the tax code of a contact, and clears it for a contact without one', async () => {
  const screen = await openTransfer(AgevolazioneFiscaleCtrl, { externalOp: { alias: 'Ada', cf: 'ADA' } });
  const { beneficiario } = screen['tax'].controls;
  expect(beneficiario.value).toBe('ADA');
  screen['entry'].payee.take({ alias: 'Bruno' });
  expect(beneficiario.value).toBe('');
});

it('changes only the first person who claims the relief when another account is debited', async () => {
  const screen = await openTransfer(AgevolazioneFiscaleCtrl);
  const { ordinanti } = screen['tax'].controls;
  screen['tax'].setOrdinanti(['CF1', 'TYPED']);
  screen['order'].kind.form.get('contoDiAddebito')!.setValue(screen['order'].accounts()[1]!);
  expect(ordinanti.value).toEqual(['CF2', 'TYPED']);
});
