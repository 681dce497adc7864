import { openScreen } from '@/orders/order/screen-testing';
import { TimeDepositController } from './time-deposit-controller';

const draft = {
  id: 5,
  codiceRapporto: 2,
  importo: 1500,
  listino: 'B',
  bozza: { dataUltimaModifica: '2026-12-01' },
};

async function open(offered: readonly string[], sent: readonly object[] = []) {
  let tell: () => void = () => undefined;
  const answer = new Promise((resolve) => {
    tell = () => resolve(offered.map((codiceListino) => ({ codiceListino, tipoOperazione: 'M' })));
  });
  const { page, write } = await openScreen(TimeDepositController, {
    parameters: { rapportiAcquisto: [1, 2].map((id) => ({ rapporto: { id, numeroConto: `${id}` } })) },
    reads: { '/listini': () => answer, '/bozze': () => [draft], '/inviati': () => sent },
  });
  const { order, form, listini } = page.component as unknown as {
    listini: TimeDepositController['listini'];
    order: TimeDepositController['order'];
    form: TimeDepositController['form'];
  };
  await vi.waitFor(() => expect(order.shortcuts.drafts()).toHaveLength(1));
  return { order, form, listini, write, tell };
}

it.each([
  ['its own price list', ['A', 'B'], 'B'],
  ['no price list if its own is no longer offered', ['A'], undefined],
])(
  'a draft selects %s, whether it is opened before or after the price lists load',
  async (_, offered, expected) => {
    const { order, form, listini, tell } = await open(offered);
    const [first] = order.shortcuts.drafts();
    await order.use(first!, true);
    expect(form.value.listino).toBeNull();
    tell();
    await vi.waitFor(() => expect(listini.options()).toHaveLength(offered.length));
    await vi.waitFor(() => expect(order.parameters() && form.value.listino?.id).toBe(expected));
    form.controls.listino.setValue({ id: 'A', label: 'A' });
    await order.use(first!, true);
    expect(form.value.listino?.id).toBe(expected);
  },
);

it('shows rate and term of the latest deposits, whether the bank sends numbers or texts', async () => {
  const deposits = [
    { tassoOperazione: 2.5, durata: 12 },
    { tassoOperazione: '2,5', durata: '12' },
    { tassoOperazione: null, durata: 12 },
    { tassoOperazione: 2.5, durata: '' },
  ];
  const { order } = await open(
    ['A'],
    deposits.map((deposit) => ({ ...deposit, inviato: {} })),
  );
  const [rate, term] = ['timedeposit.inviato.tasso', 'timedeposit.inviato.durata'];
  expect(order.shortcuts.latests().map(({ title, subtitle }) => [title, subtitle])).toEqual([
    [rate, term],
    [rate, term],
    [term, ''],
    [rate, ''],
  ]);
});

it('clears the checkbox of the conditions when the amount or the account changes', async () => {
  const { order, form } = await open(['A']);
  const { presaVisioneVincolo: tick, importo, contoDiAddebito } = form.controls;
  await vi.waitFor(() => expect(order.accounts()).toHaveLength(2));
  importo.setValue(50);
  tick.setValue(true);
  importo.updateValueAndValidity();
  expect(tick.value).toBe(true);
  importo.setValue(60);
  expect(tick.value).toBeNull();
  tick.setValue(true);
  contoDiAddebito.setValue(order.accounts()[1]!);
  expect(tick.value).toBeNull();
});

it('simulates the purchase of a draft with a link to the draft, but without an order id', async () => {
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

it('names the approved account in the outcome, where the log and the early end need it', async () => {
  const { order, form, write, tell } = await open(['B']);
  tell();
  await vi.waitFor(() => expect(form.value.listino).toBeTruthy());
  await order.use(order.shortcuts.drafts()[0]!, true);
  write.mockResolvedValue({ id: 81, importo: 1500, stato: 'OK' });
  await order.validateRequest();
  await order.approval.approve({ type: 'nothing needed' });
  expect(order.sent()?.order).toMatchObject({ id: 81, contoAddebito: 2 });
});
