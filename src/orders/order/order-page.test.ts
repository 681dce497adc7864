import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { provideRouter } from '@angular/router';
import { APP_CONSTS } from '@/core/app-consts';
import { ORDER_ACTIONS } from '../functions/order-actions';
import { AuthServices } from '../approval/auth-services';
import { show } from '@/kit/fields/field/field-testing';
import { Navigation } from '@/core/navigation/navigation';
import { STATES } from '@/core/navigation/states';
import { StampaServices } from '../outcome/stampa-services';
import { SaldoServices } from '@/core/session/saldo-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { KstStep } from '@/kit/wizard/kst-wizard';
import { Order, OrderParameters, OrderPrefill } from './order';
import { OrderClient } from './order-client';
import { orderControls } from './order-kind';
import { OrderPage } from './order-page';
import { OrderWizard } from './order-wizard';

interface Bill extends Order {
  readonly saldoFinale?: number;
}

const isSure = vi.fn(async () => true);
const bills = {
  getParametri: async () => ({ rapporti: [{ rapporto: { id: 1, numeroConto: '11' } }], parametri: {} }),
  getInviatiBozze: async () => ({ inviati: [], bozze: [] }),
  validate: async (bill: Bill) => ({ ...bill, id: 9 }),
};

/**
 * An unusual order: with a step before its form, a question before its validation, and actions of its own, but nobody
 * to notify.
 */
@Component({
  imports: [KstStep, OrderPage],
  template: `
    <order-page label="bill" [none]="{ drafts: '', latests: '' }" [order]="order">
      <ng-template kstStep="pre">Scan the code</ng-template>
    </order-page>
  `,
})
class BillScreen {
  readonly order: OrderWizard<OrderParameters, Bill> = new OrderWizard({
    state: 'bill' as never,
    wizardName: 'billWz',
    functionName: 'BILL',
    client: bills as unknown as OrderClient<OrderParameters, Bill>,
    form: new FormGroup({
      contoDiAddebito: orderControls().contoDiAddebito,
      importo: new FormControl<number | null>(null),
    }),
    texts: 'bill',
    draftNeeds: [],
    shortcuts: () => ({ query: {}, sent: '', drafts: '' }),
    brief: ({ saldoFinale }) => ({ title: 'City', amount: saldoFinale }),
    toOrder: () => ({ saldoFinale: 12.5 }),
    check: async (bill) => ((await isSure()) ? bills.validate(bill) : undefined),
    fromOrder: () => undefined,
    rows: () => [],
  });
}

async function open(prefill: OrderPrefill) {
  return show(BillScreen, [
    provideHttpClient(),
    provideHttpClientTesting(),
    provideRouter([]),
    { provide: APP_CONSTS, useValue: { ENV: {} } },
    { provide: STATES, useValue: {} },
    {
      provide: AuthServices,
      useValue: {
        ordine: () => ({ functionName: 'BILL', ask: async () => ({}), send: async () => ({ stato: 'OK' }) }),
      },
    },
    {
      provide: Navigation,
      useValue: { takeParams: () => prefill, currentState: () => '', has: () => false },
    },
    {
      provide: ORDER_ACTIONS,
      useValue: [
        {
          BILL: {
            outcome: () => ({
              oneClick: false,
              azioni: [{ label: 'Suspend', icon: '', run: () => undefined }],
            }),
          },
        },
      ],
    },
    { provide: StampaServices, useValue: {} },
    { provide: SaldoServices, useValue: { getSaldo: async () => ({ saldoDisponibile: 100 }) } },
  ]);
}

it('starts with the step that a screen has before its form', async () => {
  const page = await open({});
  expect(page.text('.step:not([hidden])')).toBe('Scan the code');
});

it('goes from the form to the outcome, with a question before the validation and an additional action', async () => {
  const page = await open({ repeat: {} });
  const { order } = page.component;
  const step = (text: string) =>
    vi.waitFor(() => expect(page.text('.step:not([hidden])').replace(/\s+/g, ' ')).toContain(text));
  await step('bill');
  expect(page.find('add-share-entry')).toBeNull();

  const showAlertErrore = vi.spyOn(TestBed.inject(NotifyService), 'showAlertErrore').mockResolvedValue();
  isSure.mockResolvedValueOnce(false);
  await order.validateRequest();
  await step('bill');
  expect(showAlertErrore).not.toHaveBeenCalled();
  await order.validateRequest();
  await step('12,50 €');
  await order.approval.approve({ type: 'nothing needed' });
  await step('Suspend');
});
