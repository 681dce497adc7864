import { Component, computed, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { Platform } from '../device/platform';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { CoreSelect } from '../kastrel-kit/fields/select/core-select';
import { CoreToggle } from '../kastrel-kit/fields/toggle/core-toggle';
import { OrderWizard } from '../kastrel-orders/order/order-wizard';
import { readParameters } from '../kastrel-core/session/parameters';
import { Payee } from '../kastrel-domain-model/payee/payee';
import { PayeeFields } from '../kastrel-domain-model/payee/payee-fields';
import { Contatto } from '../kastrel-domain-model/rubrica/contatto';
import { Bonifico, ParametriSepa, brief, toDraft, toOutcome } from './bonifico';
import { PartyFields } from './party-fields';
import { Reason, paymentReasons } from './payment-reasons';
import { SEPA_PARAMETERS, sepaForm, sepaRows, toBonifico, toForm, withPlainQuotes } from './sepa-order';
import { TransferSepaServices } from './transfer-sepa-services';
import { TransferPage } from './transfer-page';

/** The ordinary credit transfer. */
@Component({
  selector: 'transfer-sepa-ctrl',
  host: { class: 'ion-page' },
  imports: [CoreInput, CoreSelect, CoreToggle, PartyFields, PayeeFields, ReactiveFormsModule, TransferPage],
  templateUrl: 'templates/sepa.html',
})
export class TransferSepaCtrl {
  private readonly isIos = inject(Platform).kind === 'ios';
  private readonly translate = inject(TranslateService);

  protected readonly form = sepaForm();
  protected readonly payee = new Payee(this.form.controls, () => this.settings().ibanSuddiviso);
  protected readonly order: OrderWizard<ParametriSepa, Bonifico> = new OrderWizard({
    state: 'logged.transfer.sepa',
    wizardName: 'transferSepaWz',
    functionName: 'BONIFICOSEPA',
    client: inject(TransferSepaServices),
    form: this.form,
    texts: 'bonifico.ordinario',
    draftNeeds: ['contoDiAddebito', 'nomeBeneficiario'],
    shortcuts: () => ({
      query: {
        naturaMovimento: [this.settings().sciAbilitato ? 'SCT|SCI' : 'SCT'],
        motivazionePagamento: this.reasons().map(({ id }) => id),
      },
      sent: 'BONIFICOSEPA.NUMBONIFICI_AUTORIZZATI',
      drafts: 'BONIFICOSEPA.NUMBOZZE',
    }),
    brief,
    toOutcome,
    started: () => this.listReasons(),
    unfilled: () => this.chooseReason(),
    toOrder: () => {
      const order = toBonifico(this.form.getRawValue(), this.settings());
      return this.isIos ? withPlainQuotes(order) : order;
    },
    toDraft,
    fromOrder: (order) => {
      this.form.patchValue(toForm(order, this.settings()));
      this.payee.filled();
      const { motivazione } = this.form.controls;
      const find = (code?: string) => this.listReasons().find(({ id }) => id === code);
      // A reason that is no longer on offer changes nothing: another one must be the customer's choice.
      motivazione.setValue(find(order.motivazionePagamento) ?? find(this.chosenBefore) ?? null);
    },
    fromContact: (contact) => this.payee.take(contact as Contatto),
    rows: (order, sentAt) => sepaRows(order, sentAt, this.form.getRawValue(), this.settings()),
  });

  protected readonly settings = computed(() =>
    readParameters(SEPA_PARAMETERS, this.order.parameters()?.parametri ?? {}),
  );
  protected readonly reasons = signal<readonly Reason[]>([]);

  private chosenBefore?: string;

  constructor() {
    this.form.controls.motivazione.valueChanges.subscribe(
      (reason) => (this.chosenBefore = reason?.id ?? this.chosenBefore),
    );
  }

  /** The reason chosen stays when the other kind of transfer has it too. */
  protected chooseReason(): void {
    const { motivazione } = this.form.controls;
    const reasons = this.listReasons();
    motivazione.setValue(
      reasons.find(({ id }) => id === motivazione.value?.id) ??
        reasons.find(({ principale }) => principale) ??
        reasons[0] ??
        null,
    );
  }

  private listReasons(): readonly Reason[] {
    const nature = this.form.value.instant ? 'SCI' : 'SCT';
    const reasons = paymentReasons(this.order.parameters()!, nature, this.translate);
    this.reasons.set(reasons);
    return reasons;
  }
}
