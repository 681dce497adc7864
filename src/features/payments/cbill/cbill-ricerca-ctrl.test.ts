import { openScreen } from '@/orders/order/screen-testing';
import { CBillRicercaCtrl } from './cbill-ricerca-ctrl';

it.each([
  ['PAGATA', undefined],
  ['DA_PAGARE', '4711'],
])('reads the invoices again after the approval: one that is %s by then', async (stato, chosen) => {
  let state = 'DA_PAGARE';
  const { page } = await openScreen(CBillRicercaCtrl, {
    reads: {
      '/codicefiscale/1': () => ['USER'],
      '/fattura': () => [{ numeroFattura: '4711', stato: state, importo: '12,50' }],
    },
  });
  const { form, order } = page.component as unknown as {
    form: CBillRicercaCtrl['form'];
    order: CBillRicercaCtrl['order'];
  };
  await vi.waitFor(() => expect(form.value.codiceFiscale?.id).toBe('USER'));
  page.component['pick']({ codiceBiller: 'B1', intestazione: 'Water' });
  await vi.waitFor(() => expect(page.component['invoices'].value()).toHaveLength(1));
  form.controls.fattura.setValue(page.component['invoices'].value()![0]!);
  await order.validateRequest();
  await vi.waitFor(() => expect(order.checked()).toBeDefined());
  await page.fixture.whenStable();

  state = stato;
  order.confirmRequestError();
  await vi.waitFor(() => expect(page.component['invoices'].value()?.[0]?.stato).toBe(stato));
  await page.fixture.whenStable();
  expect(form.value.fattura?.numeroFattura).toBe(chosen);
});
