import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { plainCode } from '@/core/formats/text-filters';
import { readParameters } from '@/core/session/parameters';
import { NotifyService } from '@/kit/overlays/notify-service';
import { OrderWizard } from '@/orders/order/order-wizard';
import { Bonifico, ParametriSepa, toOutcome } from './bonifico';
import { isTaxRelief } from './payment-reasons';
import { SepaEntry } from './sepa-entry';
import { SepaFields } from './sepa-fields';
import { SEPA_PARAMETERS } from './sepa-order';
import { TaxFields, TaxForm, taxRows } from './tax-data';
import { TransferPage } from './transfer-page';
import { TransferSepaServices } from './transfer-sepa-services';

/** The transfer for work that qualifies for tax relief. */
@Component({
  selector: 'agevolazione-fiscale-ctrl',
  host: { class: 'ion-page' },
  imports: [SepaFields, TaxFields, TransferPage],
  template: `
    <transfer-page label="bonifico.fiscale.label" [order]="order">
      <sepa-fields [entry]="entry" />
      <tax-fields [form]="tax" />
    </transfer-page>
  `,
})
export class AgevolazioneFiscaleCtrl {
  private readonly notify = inject(NotifyService);

  protected readonly tax = new TaxForm();
  protected readonly entry = new SepaEntry({
    type: 'bonifico.fiscale.label',
    settings: (parameters) => readParameters(SEPA_PARAMETERS, parameters),
    isOffered: (reason) => reason.naturaMovimento === 'SCT' && isTaxRelief(reason),
    payeeCode: this.tax.controls.beneficiario,
  });
  protected readonly order: OrderWizard<ParametriSepa, Bonifico>;

  constructor() {
    const { kind, form, reasons } = this.entry;
    (form as FormGroup).addControl('datiFiscali', this.tax);
    this.order = new OrderWizard({
      ...kind,
      state: 'logged.transfer.fiscale',
      wizardName: 'fiscaleWz',
      functionName: 'BONIFICOFISCALE',
      client: inject(TransferSepaServices),
      texts: 'bonifico.fiscale',
      picksFromHeader: true,
      draftNeeds: ['contoDiAddebito', 'nomeBeneficiario'],
      shortcuts: () => ({
        query: { naturaMovimento: ['SCT'], motivazionePagamento: reasons.offered().map(({ id }) => id) },
        sent: 'BONIFICOSEPA.NUMBONIFICI_AUTORIZZATI',
        drafts: 'BONIFICOSEPA.NUMBOZZE',
      }),
      toOutcome,
      started: (parameters) => {
        kind.started(parameters);
        if (!reasons.offered().length) this.refuse();
      },
      accountChosen: ({ codiceFiscale = '' }) => this.tax.setFirst(codiceFiscale),
      toOrder: () => {
        const { beneficiario, amministratore, ordinanti } = this.tax.getRawValue();
        return {
          ...kind.toOrder(),
          idContattoBeneficiario: undefined,
          datiFiscali: {
            beneficiario: plainCode(beneficiario) || null,
            amministratore: plainCode(amministratore) || null,
            ordinanti: ordinanti.map(plainCode),
          },
        };
      },
      fromOrder: (order) => {
        if (!reasons.offered().length) return; // `refuse` has already shown an error.
        const { beneficiario, amministratore, ordinanti } = order.datiFiscali ?? {};
        this.tax.patchValue({ beneficiario: beneficiario ?? '', amministratore: amministratore ?? '' });
        kind.fromOrder(order);
        this.tax.setOrdinanti(
          ordinanti?.length ? ordinanti : [form.value.contoDiAddebito?.codiceFiscale ?? ''],
        );
      },
      rows: (order, sentAt) => [...kind.rows(order, sentAt), taxRows(order.datiFiscali)],
    });
  }

  /** Called if the bank offers no reason for tax relief. Without an account the form can't be sent. */
  private refuse(): void {
    this.order.accounts.set([]);
    void this.notify.showAlertErrore(
      'bonifico.erroreEsecuzioneBonifico.titolo',
      'bonifico.erroreEsecuzioneBonifico.descrizione',
    );
  }
}
