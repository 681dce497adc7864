import { FormControl, FormGroup, Validators } from '@angular/forms';
import { toServerDate } from '@/core/formats/dates';
import { plainIban } from '@/core/formats/text-filters';
import { ngIban } from '@/kit/fields/checks/ng-iban';
import { amountControl } from '@/orders/order/order-amount';
import { dayControl, nextExecution } from '@/orders/order/order-day';
import { orderControls } from '@/orders/order/order-kind';
import type { PaymentLink } from './payment-link';

export const LONGEST_REASON = 39;

export function linkForm() {
  return new FormGroup({
    ...orderControls(),
    beneficiario: new FormControl('', Validators.required),
    contattoBeneficiario: new FormControl('', Validators.required),
    /** From this day on the link works. */
    dataEsecuzione: dayControl(),
    importo: amountControl(),
    /** Null until the customer or a draft sets the switch. */
    instant: new FormControl<boolean | null>(null),
    causale: new FormControl('', Validators.required),
    pin: new FormControl<string | number | null>(null),
    ibanBeneficiario: new FormControl('', ngIban),
  });
}

type LinkValue = ReturnType<ReturnType<typeof linkForm>['getRawValue']>;

export function toPaymentLink(form: LinkValue): PaymentLink {
  const { beneficiario, contattoBeneficiario, causale, pin } = form;
  return {
    contoAddebitoIban: form.contoDiAddebito?.iban,
    importo: form.importo ?? undefined,
    beneficiario,
    contattoBeneficiario,
    ibanBeneficiario: plainIban(form.ibanBeneficiario) || undefined,
    dataInvio: form.dataEsecuzione && toServerDate(form.dataEsecuzione),
    causale,
    instant: form.instant ?? undefined,
    pin,
  };
}

/**
 * Form values from an order. A draft keeps everything except its PIN, any other order only payee, amount, reason and
 * day. A day that has passed becomes today.
 */
export function fromPaymentLink(order: Partial<PaymentLink>) {
  const draft = order.bozza ? order : {};
  return {
    beneficiario: order.beneficiario ?? order.nomeBeneficiario ?? '',
    contattoBeneficiario: order.contattoBeneficiario ?? '',
    dataEsecuzione: nextExecution(draft.dataInvio ?? order.timestampInserimento),
    importo: order.importo ?? null,
    instant: draft.instant ?? null,
    causale: `${order.causale ?? ''}`.slice(0, LONGEST_REASON),
    pin: null,
    ibanBeneficiario: plainIban(draft.ibanBeneficiario) ?? '',
  };
}
