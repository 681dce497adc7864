import { openScreen } from '@/orders/order/screen-testing';
import { TimeDepositController } from './time-deposit-controller';

const draft = {
  id: 5,
  codiceRapporto: 2,
  importo: 1500,
  listino: 'B',
  bozza: { dataUltimaModifica: '2026-12-01' },
};

async function open(offered: readonly string[]) {
  let tell: () => void = () => undefined;
  const listini = new Promise((resolve) => {
    tell = () => resolve(offered.map((codiceListino) => ({ codiceListino, tipoOperazione: 'M' })));
  });
  const { page, write } = await openScreen(TimeDepositController, {
    parameters: { rapportiAcquisto: [1, 2].map((id) => ({ rapporto: { id, numeroConto: `${id}` } })) },
    reads: { '/listini': () => listini, '/bozze': () => [draft] },
  });
  const { order, form } = page.component as unknown as {
    order: TimeDepositController['order'];
    form: TimeDepositController['form'];
  };
  await vi.waitFor(() => expect(order.shortcuts.drafts()).toHaveLength(1));
  return { order, form, write, tell };
}

it.each([
  ['its own price list', ['A', 'B'], 'B'],
  ['none, once that is no longer offered', ['A'], undefined],
])('buys by a draft with %s, whichever comes first', async (_, offered, expected) => {
  const { order, form, tell } = await open(offered);
  const [first] = order.shortcuts.drafts();
  await order.use(first!, true);
  expect(form.value.listino).toBeNull();
  tell();
  await vi.waitFor(() => expect(order.parameters() && form.value.listino?.id).toBe(expected));
  form.controls.listino.setValue({ id: 'A', label: 'A' });
  await order.use(first!, true);
  expect(form.value.listino?.id).toBe(expected);
});

it('asks for the simulation of a draft under its own link, and no order of its number', async () => {
  const { order, form, write, tell } = await open(['B']);
  tell();
  await vi.waitFor(() => expect(form.value.listino).toBeTruthy());
  await order.use(order.shortcuts.drafts()[0]!, true);
  await order.validateRequest();
  expect(write).toHaveBeenLastCalledWith(expect.stringMatching(/\/timedeposit\/simula\/apertura$/), {
    id: null,
    idBozzaCollegata: 5,
    bozza: draft.bozza,
    contoAddebito: 2,
    condivisione: [],
    importo: 1500,
    listino: 'B',
  });
});
