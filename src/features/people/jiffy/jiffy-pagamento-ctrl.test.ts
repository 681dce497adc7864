import { openScreen } from '@/orders/order/screen-testing';
import { JiffyPagamentoCtrl } from './jiffy-pagamento-ctrl';

it('a repeated payment keeps account and phone number, and shortens a reason that is too long', async () => {
  const rapporti = [1, 2].map((id) => ({
    rapporto: { id, iban: `IT${id}`, numeroConto: `${id}`, intestazione: 'Livia' },
  }));
  const before = {
    contoAddebito: 2,
    importo: 12.5,
    causale: 'c'.repeat(40),
    numeroTelefonoDestinatario: '3331234567',
  };
  const { page, write } = await openScreen(JiffyPagamentoCtrl, { parameters: { rapporti } });
  const [order, payee] = [page.component['order'], page.component['payee']];
  await payee.take({ alias: 'Ada', telefono: [{ numero: '+39 347 7654321' }] });
  await order.use({ title: '', order: before }, false);
  await order.validateRequest();
  expect(write).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/\/jiffy\/controllo$/),
    expect.objectContaining({
      ...before,
      causale: 'c'.repeat(34),
      iban: 'IT2',
      commissione: null,
      bozza: null,
    }),
  );
});

it('a payment from a draft sends the date of the draft as the date of its last change', async () => {
  const dataEsecuzione = '2026-12-20T18:20+0100';
  const draft = {
    id: 5,
    importo: 3,
    causale: 'Cinema',
    numeroTelefonoDestinatario: '3331234567',
    dataEsecuzione,
  };
  const { page, write } = await openScreen(JiffyPagamentoCtrl, { reads: { '/bozze': () => [draft] } });
  const order = page.component['order'];
  const [shown] = order.shortcuts.drafts();
  expect(shown?.date).toBe(dataEsecuzione);
  await order.use(shown!, true);
  const link = { id: 5, idBozzaCollegata: 5, bozza: { dataUltimaModifica: dataEsecuzione } };
  await order.validateRequest();
  expect(write.mock.lastCall![1]).toMatchObject(link);
});
