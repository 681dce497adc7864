import { Component, inject } from '@angular/core';
import { bool, onlyTrue, readParameters, text } from '@/core/session/parameters';
import { OrderWizard } from '@/orders/order/order-wizard';
import { Bonifico, ParametriSepa } from './bonifico';
import { isExcluded } from './payment-reasons';
import { SepaEntry } from './sepa-entry';
import { SepaFields } from './sepa-fields';
import { TransferPage } from './transfer-page';
import { TransferBirServices } from './transfer-sepa-services';

const SETTINGS = {
  perContoDiVisibile: bool('DEFAULT.BONIFICOBIR.PERCONTODI'),
  bicVisibile: bool('DEFAULT.BONIFICOBIR.BIC_INSERIBILE'),
  ibanSuddiviso: bool('BONIFICOBIR.IBAN_SUDDIVISO'),
  permettiIbanEsteri: onlyTrue('DEFAULT.BONIFICOBIR.ABILITA_BON_EST'),
};

/** The transfer for large amounts. */
@Component({
  selector: 'bonifico-importo-rilevante-ctrl',
  host: { class: 'ion-page' },
  imports: [SepaFields, TransferPage],
  template: `
    <transfer-page alone label="bonifico.bir.label" [order]="order" [parameters]="parameters">
      <sepa-fields [entry]="entry" />
    </transfer-page>
  `,
})
export class BonificoImportoRilevanteCtrl {
  protected readonly parameters = {
    saldoVisible: bool('DEFAULT.BONIFICOBIR_SALDO_DISPONIBILE'),
    dataSospensioneServizio: text('BONIFICOBIR.DATA_SOSPENSIONE_SERVIZIO', ''),
  };

  protected readonly entry = new SepaEntry({
    type: 'bonifico.bir.label',
    settings: (parameters) => readParameters(SETTINGS, parameters),
    isOffered: (reason, parameters) =>
      reason.naturaMovimento === 'BIR' && !isExcluded(reason, parameters, 'BIR'),
  });
  protected readonly order: OrderWizard<ParametriSepa, Bonifico> = new OrderWizard({
    ...this.entry.kind,
    state: 'logged.transfer.bir',
    wizardName: 'birWz',
    functionName: 'BONIFICOBIR',
    client: inject(TransferBirServices),
    texts: 'bonifico.bir',
    picksFromHeader: true,
    draftNeeds: ['contoDiAddebito', 'nomeBeneficiario'],
    shortcuts: () => ({
      query: {
        naturaMovimento: ['BIR'],
        motivazionePagamento: this.entry.reasons.offered().map(({ id }) => id),
      },
      sent: 'BONIFICOBIR.NUMBONIFICI_AUTORIZZATI',
      drafts: 'BONIFICOBIR.NUMBOZZE',
    }),
    toOrder: () => ({
      ...this.entry.kind.toOrder(),
      idContattoBeneficiario: undefined,
      idOneClickCollegata: undefined,
    }),
  });
}
