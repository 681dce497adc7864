import { FormControl } from '@angular/forms';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NotifyService } from '@/kit/overlays/notify-service';
import { Conto } from '@/orders/order/order-kind';
import { Denominations, Taglio } from './denominations';
import { RicaricaCellulareServices, TagliQuery } from './ricarica-cellulare-services';

const showFailure = vi.fn(async () => undefined);
const getTagliRicarica = vi.fn();

/** A form with account and operator. Every top-up costs one euro more than the phone gets. */
function form(...totals: number[]) {
  getTagliRicarica.mockReset();
  getTagliRicarica.mockResolvedValue(totals.map((total) => ({ importo: total - 1, totaleAddebito: total })));
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: 'it' }),
      { provide: NotifyService, useValue: { showFailure } },
      { provide: RicaricaCellulareServices, useValue: { getTagliRicarica } },
    ],
  });
  const controls = {
    contoDiAddebito: new FormControl<Conto | null>({ id: 7 } as Conto),
    gestore: new FormControl<{ readonly id: string } | null>({ id: 'ZEF01' }),
    numeroCellulare: new FormControl<string | null>(''),
    taglio: new FormControl<Taglio | null>(null),
  };
  const denominations = TestBed.runInInjectionContext(() => new Denominations(controls));
  return { controls, denominations };
}

it.each<[string, number[], number | null, number | null]>([
  ['the only amount', [11], null, 11],
  ['none of several amounts', [11, 21], null, null],
  ['the amount of a repeated order', [11, 21], 21, 21],
  ['nothing if the amount of a repeated order is gone', [11], 21, null],
])('selects %s', async (_, totals, wanted, chosen) => {
  const { controls, denominations } = form(...totals);
  denominations.prefer(wanted, () => controls.numeroCellulare.setValue('3004417230'));
  await vi.waitFor(() => expect(denominations.offered()).toHaveLength(totals.length));
  expect(controls.taglio.value?.id ?? null).toBe(chosen);
});

it('looks up a number of nine digits only once the field is left, and tries again after a failure', async () => {
  const { controls, denominations } = form(11, 21);
  getTagliRicarica.mockRejectedValueOnce({ codiceErrore: 'X' });
  denominations.typing(true);
  controls.numeroCellulare.setValue('300441723');
  expect(getTagliRicarica).not.toHaveBeenCalled();
  denominations.typing(false);
  await vi.waitFor(() => expect(showFailure).toHaveBeenCalledOnce());
  expect(denominations.failed()).toBe(true);
  denominations.follow();
  await vi.waitFor(() => expect(denominations.offered()).toHaveLength(2));
  expect(denominations.failed()).toBe(false);
  const query: TagliQuery = { codiceRapporto: 7, codiceSia: 'ZEF01', numeroCellulare: '300441723' };
  expect(getTagliRicarica).toHaveBeenLastCalledWith(query);
});
