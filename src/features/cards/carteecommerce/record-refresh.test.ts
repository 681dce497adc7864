import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { RootContext } from '@/core/root-context';
import { openScreen } from '@/orders/order/screen-testing';
import { CarteECommerceAttivazioneController } from './carte-ecommerce-attivazione-controller';

const TYPE = 'kastrel.hb.ws.carteecommerce.carteEcommerce';

it("shows a card's new phone number if a change ends while the screen is open", async () => {
  let cellulare = '3330000001';
  const parametri = () => ({
    carte: ['3', '4'].map((idCarta) => ({ idCarta, pan: idCarta })),
    carteParametri: ['3', '4'].map((idCarta) => ({ idCarta, cellulare, modifica: 'true' })),
  });
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const { page } = await openScreen(CarteECommerceAttivazioneController, {
    state: 'logged.carteecommerce.attivazione',
    reads: {
      // As slow as a server, which responds only after the screen is shown.
      '/carteecommerce/parametri': () =>
        new Promise((resolve) => setTimeout(() => resolve({ [`${TYPE}Parametri`]: parametri() }))),
    },
  });
  const { form } = page.component as unknown as { form: CarteECommerceAttivazioneController['form'] };
  const { carta, ...fields } = form.controls;
  await vi.waitFor(() => expect(fields.cellulare.value).toBe(cellulare));
  cellulare = '3330000002';
  TestBed.inject(RootContext).emit('app:order-ended', { isKnown: true });
  await vi.waitFor(() => expect(fields.cellulare.value).toBe(cellulare));
  // The list of the cards still has the former number.
  carta.setValue({ ...carta.value!, id: '4' });
  await vi.waitFor(() => expect(fields.cellulare.value).toBe(cellulare));
});
