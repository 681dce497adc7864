import { inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { ParameterMap } from '@/core/session/parameters';
import { Payee } from '@/domain/payee/payee';
import { OrderKind } from '@/orders/order/order-kind';
import { Bonifico, Motivazione, ParametriSepa, brief, toDraft } from './bonifico';
import { Reason, ReasonChoice, toReason } from './payment-reasons';
import { SepaSettings, SepaTexts, sepaForm, sepaRows, toBonifico, toForm } from './sepa-order';

/** The differences between the kinds of transfer. */
export interface SepaVariant extends SepaTexts {
  readonly settings: (parameters: ParameterMap) => SepaSettings;
  readonly isOffered: (reason: Motivazione, parameters: ParameterMap, instant: boolean) => boolean;
  /** Field for the payee's tax code, if this kind of transfer has one. */
  readonly payeeCode?: FormControl<string>;
}

/** The form of a transfer to an IBAN, shown by `<sepa-fields>`. Screens spread `kind` into their `OrderKind`. */
export class SepaEntry {
  private readonly translate = inject(TranslateService);

  readonly form = sepaForm();
  readonly settings = signal<SepaSettings>({});
  readonly payee: Payee;
  readonly reasons = new ReasonChoice(this.form.controls.motivazione, () => this.listReasons());

  private parameters?: ParametriSepa;

  constructor(private readonly variant: SepaVariant) {
    this.payee = new Payee(this.form.controls, {
      ibanSuddiviso: () => !!this.settings().ibanSuddiviso,
      codiceFiscale: variant.payeeCode,
    });
  }

  readonly kind = {
    form: this.form,
    brief,
    toDraft,
    started: (parameters) => {
      this.parameters = parameters;
      this.settings.set(this.variant.settings(parameters.parametri));
      this.reasons.refresh();
    },
    unfilled: () => this.reasons.choose(),
    toOrder: () => toBonifico(this.form.getRawValue(), this.settings()),
    fromOrder: (order) => {
      this.form.patchValue(toForm(order, this.settings()));
      this.payee.filled();
      this.reasons.take(order.motivazionePagamento);
    },
    fromContact: (contact) => this.payee.take(contact),
    rows: (order, sentAt) => sepaRows(order, sentAt, this.form.getRawValue(), this.settings(), this.variant),
  } satisfies Partial<OrderKind<ParametriSepa, Bonifico>>;

  /** Codes of all reasons that the form can send, for instant transfers, too, if the bank offers them. */
  reasonCodes(): readonly string[] {
    const kinds = this.settings().sciAbilitato ? [false, true] : [false];
    return [...new Set(kinds.flatMap((instant) => this.reasonsFor(instant).map(({ codice }) => codice)))];
  }

  private listReasons(): readonly Reason[] {
    return this.reasonsFor(this.form.getRawValue().instant).map((reason) => toReason(reason, this.translate));
  }

  private reasonsFor(instant: boolean): readonly Motivazione[] {
    const { motivazioniPagamento, parametri = {} } = this.parameters ?? {};
    return (motivazioniPagamento ?? []).filter((reason) =>
      this.variant.isOffered(reason, parametri, instant),
    );
  }
}
