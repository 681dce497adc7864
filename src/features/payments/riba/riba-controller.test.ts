import { TestBed } from '@angular/core/testing';
import { CacheService } from '@/core/http/cache-service';
import { RootContext } from '@/core/root-context';
import { openScreen } from '@/orders/order/screen-testing';
import { RibaController } from './riba-controller';

const receipt = (creditore: string, importo: number) => ({ creditore, importo, ignoto: creditore });
const first = () => [receipt('Ostorero', 640), receipt('Quadrello', 215.4)];
const second = () => [receipt('Molinella', 320)];

type List = () => unknown;

async function open(lists: readonly [List, List], parameters: object = {}) {
  const { page, read, write } = await openScreen(RibaController, {
    parameters,
    reads: {
      '/profili': () => ({ datiUtente: { datiPersonali: { codiceFiscale: 'USER' } } }),
      '/elenco/1': lists[0],
      '/elenco/2': lists[1],
      '/controllo': () => ({}),
    },
  });
  write.mockImplementation(async (_, body) => ({ ...body, numElementi: 7, importoPagamento: 640 }));
  const { form, order } = page.component as unknown as {
    form: RibaController['form'];
    order: RibaController['order'];
  };
  return {
    page,
    read,
    write,
    form,
    order,
    choose: async (account: 1 | 2) => {
      await vi.waitFor(() => expect(order.accounts()).toHaveLength(2));
      form.controls.contoDiAddebito.setValue(order.accounts()[account - 1]!);
      await page.fixture.whenStable();
    },
    /** The text of the list, and the creditors of the ticked receipts. */
    shown: () => [page.text('riba-rows'), form.value.avvisi?.map(({ creditore }) => creditore)],
  };
}

it("sends the ticked receipts with their marks, and asks for a credential with the server's order number", async () => {
  const { page, read, write, order } = await open([first, () => []]);
  await vi.waitFor(() => page.click('riba-rows label input'));
  await page.click('riba-rows button');
  await order.validateRequest();
  expect(write.mock.lastCall).toEqual([
    expect.stringMatching(/\/riba\/controllo$/),
    {
      codiceRapporto: 1,
      listAvvisiRest: [{ ...first()[0], selezionato: true, open: true }],
      condivisione: [],
    },
  ]);
  expect(read).toHaveBeenLastCalledWith(
    expect.stringMatching(/\/dispo\/PAGEFFETTI$/),
    expect.objectContaining({ idDisposizione: 7, operationId: 7 }),
  );
});

it('remembers the ticked receipts of each account', async () => {
  const { page, choose, shown } = await open([first, second]);
  await vi.waitFor(() => page.click('riba-rows label input'));
  await choose(2);
  await vi.waitFor(() => expect(shown()).toEqual([expect.stringContaining('Molinella'), []]));
  await choose(1);
  await vi.waitFor(() => expect(shown()).toEqual([expect.stringContaining('Quadrello'), ['Ostorero']]));
});

it.each([
  ['BONIFICOSEPA', ['Ostorero']],
  ['PAGEFFETTI', []],
])('after the end of an order %s these receipts are still ticked: %s', async (functionName, expected) => {
  const { page, shown } = await open([first, () => []]);
  await vi.waitFor(() => page.click('riba-rows label input'));
  TestBed.inject(CacheService).resetCacheDispositive();
  TestBed.inject(RootContext).emit('app:order-ended', { functionName, isKnown: true });
  await page.fixture.whenStable();
  await vi.waitFor(() => expect(shown()).toEqual([expect.stringContaining('Quadrello'), expected]));
});

it('ignores the late list of an account that is no longer selected', async () => {
  let answer: (list: unknown) => void = () => undefined;
  const slow = new Promise((resolve) => (answer = resolve));
  const { choose, shown, page } = await open([() => slow, second]);
  await choose(2);
  answer(first());
  await page.fixture.whenStable();
  await vi.waitFor(() => expect(shown()).toEqual([expect.stringContaining('Molinella'), []]));
});

it('shows an error if the list fails, clears the selection, and can load the list again', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const list = vi.fn().mockRejectedValueOnce(new Error('500')).mockImplementation(second);
  const { page, choose, shown, form } = await open([first, list]);
  await vi.waitFor(() => page.click('.all button'));
  await choose(2);
  await vi.waitFor(() => expect(shown()).toEqual(['', []]));
  expect(form.valid).toBe(false);
  expect(page.text('riba-choice')).toContain('Non è stato possibile leggere i dati');
  await vi.waitFor(() => page.click('load-state ion-button'));
  await vi.waitFor(() => expect(shown()).toEqual([expect.stringContaining('Molinella'), []]));
});

it.each([
  ['S', 'VAT', ['ACCOUNT', 'USER', 'VAT']],
  ['N', undefined, ['USER']],
])(
  'offers the right tax codes and VAT numbers (code of the account: %s, additional VAT number: %s)',
  async (ofAccount, vat, expected) => {
    const rapporto = { id: 1, numeroConto: '1', intestazione: 'Livia', codiceFiscale: 'ACCOUNT' };
    const { page, form } = await open([first, () => []], {
      rapporti: [{ rapporto }],
      parametri: { PAGEFFETTI_CF_RAPPORTO: ofAccount },
      partitaIvaAggiuntiva: vat,
    });
    await vi.waitFor(() => expect(page.component['codes']().map(({ label }) => label)).toEqual(expected));
    expect(form.value.codiceFiscale?.label).toBe(expected[0]);
  },
);
