import { addDays, today } from '@/core/formats/dates';
import { openScreen } from '@/orders/order/screen-testing';
import { ZovuzNuovoController } from './zovuz-nuovo-controller';

it.each([
  ['no value', undefined, [false, false], 180],
  ['zero', 0, [true, true], 0],
  ['"100,00"', '100,00', [false, true], 100],
])('applies the limits for PIN and last day if the bank sets them to %s', async (_, value, pins, days) => {
  const { page } = await openScreen(ZovuzNuovoController, {
    parameters: { parametri: { 'ZOVUZ.IMPORTO_MINIMALE_PIN': value, 'ZOVUZ.MAX_GIORNI': value } },
  });
  const {
    form,
    days: offered,
    needsPin,
  } = page.component as unknown as {
    form: ZovuzNuovoController['form'];
    days: ZovuzNuovoController['days'];
    needsPin: ZovuzNuovoController['needsPin'];
  };
  const asked = [1, 100].map((importo) => {
    form.controls.importo.setValue(importo);
    return [needsPin(), form.controls.pin.invalid];
  });
  expect(asked).toEqual(pins.map((isAsked) => [isAsked, isAsked]));
  expect(offered().endDate).toBe(addDays(today(), days));
});
