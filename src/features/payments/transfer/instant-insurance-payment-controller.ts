import { Component, computed, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Navigation } from '@/core/navigation/navigation';
import { readParameters } from '@/core/session/parameters';
import type { Premium } from '@/domain/instant-insurance/premium';
import { Wexa } from '@/domain/offers/wexa';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { AuthServices } from '@/orders/approval/auth-services';
import { OrderPage } from '@/orders/order/order-page';
import { OrderSlot } from '@/orders/order/order-slot';
import { OrderWizard } from '@/orders/order/order-wizard';
import { Bonifico, ParametriSepa } from './bonifico';
import { PartyFields } from './party-fields';
import { isOrdinary } from './payment-reasons';
import { PremiumReport } from './premium-report';
import { SepaEntry } from './sepa-entry';
import { SEPA_PARAMETERS } from './sepa-order';
import { TRANSFER_PARAMETERS } from './transfer-form';
import { TransferSepaServices } from './transfer-sepa-services';

const { urgenteVisible, dettaglioOrdinanteVisibile } = SEPA_PARAMETERS;

/** Pays an insurance premium that the insurance partner has passed to the app. */
@Component({
  selector: 'instant-insurance-payment-controller',
  host: { class: 'ion-page' },
  imports: [CoreInput, CoreToggle, OrderPage, OrderSlot, PartyFields, ReactiveFormsModule, Wexa],
  templateUrl: 'templates/instant-insurance-payment.html',
})
export class InstantInsurancePaymentController {
  protected readonly entry = new SepaEntry({
    type: 'bonifico.ordinario.label',
    settings: (parameters) => readParameters({ urgenteVisible, dettaglioOrdinanteVisibile }, parameters),
    isOffered: (reason, parameters) => reason.naturaMovimento === 'SCT' && isOrdinary(reason, parameters),
  });
  protected readonly form = this.entry.form;
  protected readonly order: OrderWizard<ParametriSepa, Bonifico>;
  protected readonly settings = computed(() =>
    readParameters(TRANSFER_PARAMETERS, this.order.parameters()?.parametri ?? {}),
  );

  private code = '';

  constructor() {
    const { kind, form, reasons } = this.entry;
    const auth = inject(AuthServices);
    const keep = inject(Navigation).paramsKeeper('logged.instant_insurance_payment');
    const report = new PremiumReport();
    (form as FormGroup).removeControl('condivisione');
    this.order = new OrderWizard<ParametriSepa, Bonifico>({
      ...kind,
      state: 'logged.instant_insurance_payment',
      wizardName: 'instantInsuranceWz',
      functionName: 'BONIFICOSEPA',
      client: inject(TransferSepaServices),
      texts: 'bonifico.ordinario',
      prefills: ['repeat'],
      started: (parameters) => {
        kind.started(parameters);
        // The form has no field for the reason, so the customer couldn't choose one.
        if (!reasons.offered().length) throw new Error('No payment reason is offered for a premium');
      },
      fromOrder: (order) => {
        kind.fromOrder(order);
        reasons.choose();
        this.code = (order as Premium).code;
        // The customer can't change the amount, so validate at once whether the balance is sufficient.
        form.controls.importo.markAsTouched();
      },
      operation: ({ id }) => {
        const { ask, send } = auth.ordine<Bonifico>('BONIFICOSEPA', id!);
        // Once an approval has started, even by call or token, a customer who returns to this screen must not pay
        // again.
        const forget = () => keep({ repeat: undefined });
        return {
          ask: (call) => {
            if (call) forget();
            return ask(call);
          },
          send: (credential, by) => {
            forget();
            return send(credential, by);
          },
        };
      },
      accepted: ({ id }, resultShown) => report.send({ code: this.code, transactionCode: id! }, resultShown),
    });
    // The partner passes the premium only once. Keep it for a customer who leaves this screen and returns.
    keep({ repeat: this.order.prefill.repeat });
  }
}
