import { AgevolazioneFiscaleCtrl } from './agevolazione-fiscale-ctrl';
import { Bonifico, DatiFiscali } from './bonifico';
import { openTransfer, validate } from './transfer-testing';

const work: DatiFiscali = {
  beneficiario: '01234567890',
  amministratore: 'ADMIN',
  ordinanti: ['ADA', 'BRUNO'],
};

it.each<[string, DatiFiscali | null | undefined, DatiFiscali]>([
  ['with all who take part', work, work],
  ['that names nobody', null, { beneficiario: null, amministratore: null, ordinanti: ['CF2'] }],
  ['that nobody claims', { ...work, ordinanti: [] }, { ...work, ordinanti: ['CF2'] }],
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

it('pays a contact under its own tax code, never under that of the one before', async () => {
  const screen = await openTransfer(AgevolazioneFiscaleCtrl, { externalOp: { alias: 'Ada', cf: 'ADA' } });
  const { beneficiario } = screen['tax'].controls;
  expect(beneficiario.value).toBe('ADA');
  screen['entry'].payee.take({ alias: 'Bruno' });
  expect(beneficiario.value).toBe('');
});

it('changes with the account only who claims the relief first', async () => {
  const screen = await openTransfer(AgevolazioneFiscaleCtrl);
  const { ordinanti } = screen['tax'].controls;
  screen['tax'].setOrdinanti(['CF1', 'TYPED']);
  screen['order'].kind.form.get('contoDiAddebito')!.setValue(screen['order'].accounts()[1]!);
  expect(ordinanti.value).toEqual(['CF2', 'TYPED']);
});
