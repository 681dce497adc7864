import { Type } from '@angular/core';
import { BolloAciCtrl } from '@/features/payments/bolloaci/bollo-aci-ctrl';
import { JiffyPagamentoCtrl } from '@/features/people/jiffy/jiffy-pagamento-ctrl';
import { ZovuzNuovoController } from '@/features/people/zovuz/zovuz-nuovo-controller';
import type { OrderWizard } from '@/orders/order/order-wizard';
import { openScreen } from '@/orders/order/screen-testing';

/** The services may send a text as a number if it has only digits. */
it.each<[string, Type<unknown>, object, object]>([
  [
    'car tax',
    BolloAciCtrl,
    { identificativoMezzo: 8150034, utenza: { codiceFiscale: 12345678903 } },
    { identificativoMezzo: '8150034', utenza: { codiceFiscale: '12345678903' } },
  ],
  [
    'payment to a phone number',
    JiffyPagamentoCtrl,
    { causale: 2026, numeroTelefonoDestinatario: 3331234567 },
    { causale: '2026', numeroTelefonoDestinatario: '3331234567' },
  ],
  [
    'payment link',
    ZovuzNuovoController,
    { causale: 2026, beneficiario: 118, contattoBeneficiario: 3331234567 },
    { causale: '2026', beneficiario: '118', contattoBeneficiario: '3331234567' },
  ],
])(
  'the draft of a %s fills the form and can be saved again, even if its texts arrive as numbers',
  async (_, screen, draft, sent) => {
    const parametri = {
      BOLLO_ACI_PROVINCE: ['VD'],
      'DEFAULT.PAGACI.TIPOLOGIA_MEZZO': ['A'],
      'PAGACI.CONTROLLOCODICEFISCALE': true,
    };
    const { page, write } = await openScreen(screen, { parameters: { parametri } });
    const { order } = page.component as { order: OrderWizard<never, object> };
    await order.use({ title: '', order: { id: 5, ...draft } }, true);
    await order.saveAsDraft();
    expect(write).toHaveBeenCalledExactlyOnceWith(
      expect.stringMatching(/\/bozze\/5$/),
      expect.objectContaining(sent),
    );
  },
);
