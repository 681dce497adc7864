import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { Type, signal } from '@angular/core';
import { provideRouter } from '@angular/router';
import { APP_CONSTS } from '@/core/app-consts';
import { toServerDate, today } from '@/core/formats/dates';
import { Navigation } from '@/core/navigation/navigation';
import { STATES } from '@/core/navigation/states';
import { BankParameters } from '@/core/session/bank-parameters';
import { SaldoServices } from '@/core/session/saldo-services';
import { show } from '@/kit/fields/field/field-testing';
import { AuthServices } from '@/orders/approval/auth-services';
import { Bulletin } from './bulletin';
import { MavCtrl, RavCtrl } from './mav-rav-ctrl';
import { MavServices, RavServices } from './mav-rav-services';

const day = toServerDate(today());
const dated = { datiPagamento: { dataPrenotazione: day, dataScadenza: day } };

/** The server's check, which adds id and costs. */
const validate = vi.fn(async (order: Bulletin) => ({
  ...order,
  id: 9,
  datiPagamento: { ...order.datiPagamento, importoBollettino: 5, commissioni: 1.5, importoQuietanza: 6.5 },
}));

async function open(screen: Type<MavCtrl | RavCtrl>, parametri = {}, isDue = signal(false)) {
  const client = {
    getParametri: async () => ({ rapporti: [{ rapporto: { id: 1, numeroConto: '11' } }], parametri }),
    getInviatiBozze: async () => ({ inviati: [], bozze: [] }),
    validate,
  };
  const page = await show<MavCtrl | RavCtrl>(screen, [
    provideHttpClient(),
    provideHttpClientTesting(),
    provideRouter([]),
    { provide: APP_CONSTS, useValue: { ENV: {} } },
    { provide: STATES, useValue: {} },
    { provide: AuthServices, useValue: { ordine: () => ({ functionName: '', ask: async () => ({}) }) } },
    {
      provide: BankParameters,
      useValue: { prelogin: () => ({}), postlogin: () => ({ 'PAGRAV.GESTISCI_DATASCADENZA': isDue() }) },
    },
    { provide: MavServices, useValue: client },
    { provide: RavServices, useValue: client },
    { provide: Navigation, useValue: { takeParams: () => ({}), currentState: () => '', has: () => false } },
    { provide: SaldoServices, useValue: { getSaldo: async () => ({ saldoDisponibile: 100 }) } },
  ]);
  const { order, form } = page.component as unknown as { order: MavCtrl['order']; form: MavCtrl['form'] };
  return { page, order, form };
}

it.each<[string, Type<MavCtrl | RavCtrl>, object, boolean, string | null, Bulletin]>([
  ['a MAV', MavCtrl, {}, false, 'dataScadenza', { numeroBollettino: '4711', ...dated }],
  [
    'a MAV with a day of payment',
    MavCtrl,
    { 'DEFAULT.TIPOMAV': 'PAGMAVSP' },
    false,
    'dataPagamento',
    { numeroBollettino: '4711', ...dated },
  ],
  ['a RAV', RavCtrl, {}, false, null, { numeroBollettino: '00000000000004711', datiPagamento: {} }],
  [
    'a RAV of a bank that wants its due date',
    RavCtrl,
    {},
    true,
    'dataScadenza',
    { numeroBollettino: '00000000000004711', dataScadenza: day, dataPrenotazione: day, ...dated },
  ],
])(
  '%s asks for the right date, and shows the total charged',
  async (_, screen, parametri, isDue, date, sent) => {
    const { page, order, form } = await open(screen, parametri, signal(isDue));
    form.patchValue({ numeroBollettino: '4711', importo: 5 });
    await order.validateRequest();
    expect(validate).toHaveBeenLastCalledWith({
      ...sent,
      importo: 5,
      contoAddebito: 1,
      condivisione: [],
      bozza: null,
    });

    await vi.waitFor(() => expect(page.text('.step:not([hidden])')).toContain('6,50'));
    const summary = page.text('.step:not([hidden])');
    expect(['dataScadenza', 'dataPagamento'].filter((name) => summary.includes(`riepilogo.${name}`))).toEqual(
      date ? [date] : [],
    );
  },
);

it('shows the amount typed by the customer if the check returns none', async () => {
  const { order, form } = await open(MavCtrl);
  validate.mockImplementationOnce(async (sent) => ({
    ...sent,
    id: 9,
    datiPagamento: { importoBollettino: '' as never, commissioni: 0, importoQuietanza: 0 },
  }));
  form.patchValue({ numeroBollettino: '4711', importo: 5 });
  await order.validateRequest();
  expect(order.headline()?.amount).toBe(5);
});

it("asks for the due date of a RAV even if the bank's settings arrive late", async () => {
  const isDue = signal(false);
  const { page, form } = await open(RavCtrl, {}, isDue);
  expect(form.controls.dataScadenza.enabled).toBe(false);
  isDue.set(true);
  await page.fixture.whenStable();
  expect(form.controls.dataScadenza.enabled).toBe(true);
});

it.each<[string, Type<MavCtrl | RavCtrl>, string]>([
  ['RAV', RavCtrl, '00077310004417230'],
  ['MAV', MavCtrl, '77310004417230'],
])('restores lost leading zeros for a RAV, but not for a MAV: %s', async (_, screen, number) => {
  const { order, form } = await open(screen);
  await order.use({ title: '', order: { numeroBollettino: 77310004417230, importo: 5 } }, true);
  expect(form.value).toMatchObject({ numeroBollettino: number, importo: 5 });
});

it.each([
  ['MAV', MavCtrl, { 'DEFAULT.TIPOMAV': 'PAGMAVSP' }],
  ['RAV', RavCtrl, { 'DEFAULT.TIPORAV': 'PAGRAVSP' }],
])('the draft of a %s keeps its payment day', async (_, screen, parametri) => {
  const { order, form } = await open(screen, parametri);
  const draft = {
    bozza: { dataUltimaModifica: '2026-01-01' },
    datiPagamento: { dataScadenza: '2999-01-07' },
  };
  await order.use({ title: '', order: draft }, true);
  expect(form.value.dataPagamento).toBe('2999-01-07');
});
