import { Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { listOutline } from 'ionicons/icons';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { readAmount } from '@/core/formats/money';
import { plainQuotes } from '@/core/formats/text-filters';
import { Navigation } from '@/core/navigation/navigation';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { exitToHome } from '@/domain/inquiry/exit-to-home';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { PayeeContact } from '@/domain/payee/payee-contact';
import { MOBILE_NUMBER, ReachablePayee } from '@/domain/payee/reachable-payee';
import { contactSources } from '@/domain/rubrica/contact-sources';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { Loadable } from '@/kit/list/loadable';
import { LegacyRequest } from '@/orders/legacy/legacy-request';
import { RequestPage } from '@/orders/legacy/request-page';
import { OrderAmount, amountControl } from '@/orders/order/order-amount';
import { TRANSFER, TRANSFERS, TransferParameters, TransferRequest, VixAccount, accountsOf } from './vix';

const row = detailRowFactory('vix.pagamento.riepilogo');

/** Pays another member of the service by their phone number. */
@Component({
  selector: 'vix-pagamento-ctrl',
  host: { class: 'ion-page' },
  imports: [CoreInput, CoreSelect, IconTiles, OrderAmount, PayeeContact, ReactiveFormsModule, RequestPage],
  templateUrl: 'templates/pagamento.html',
})
export class VixPagamentoCtrl {
  private readonly leave = exitToHome();
  private readonly navigation = inject(Navigation);
  private readonly reads = inject(LegacyReads);
  private readonly translate = inject(TranslateService);

  protected readonly form = new FormGroup({
    conto: new FormControl<VixAccount | null>(null, Validators.required),
    destinatario: new FormControl('', Validators.required),
    importo: amountControl(),
    messaggio: new FormControl('', Validators.required),
  });
  protected readonly payee = new ReachablePayee(
    { contact: this.form.controls.destinatario },
    { rule: () => MOBILE_NUMBER, sources: contactSources('POSTLOGIN.VIX.RUBRICA') },
  );

  protected readonly offer = new Loadable(async () => {
    const parameters = await this.reads.record<TransferParameters>(
      null,
      `${TRANSFERS}/parametri`,
      `${TRANSFER}Parametri`,
    );
    const { accounts, selected } = accountsOf(parameters);
    this.form.controls.conto.setValue(selected);
    if (!selected) void this.leave('cartaconto.noRapportiAbilitati');
    // The customer can choose the account only if the bank explicitly allows it.
    const canChoose = `${parameters.rapportiReadOnly}` === 'false';
    return { ...parameters, accounts, canChoose };
  });
  protected readonly largest = computed(() => readAmount(this.offer.value()?.massimale));
  protected readonly largestText = computed(() => {
    const amount = kstcurrency(this.largest(), this.translate.currentLang());
    return amount && `${this.translate.translate('vix.pagamento.importoMassimo')()}: ${amount}`;
  });

  protected readonly request = new LegacyRequest<TransferRequest>({
    wizardName: 'vixPagamentoWz',
    label: 'vix.pagamento.nuovoTrasferimento',
    done: 'vix.pagamento.trasferimentoEseguitoConSuccesso',
    functionName: 'P2PELENCO',
    path: () => TRANSFERS,
    type: `${TRANSFER}Richiesta`,
    form: this.form,
    needs: this.offer,
    fromContact: (contact) => this.payee.take(contact),
    contactSources: this.payee.sources,
    toRequest: () => {
      const { conto, destinatario, importo, messaggio } = this.form.getRawValue();
      return {
        cellulareDest: destinatario,
        importo,
        messaggio: plainQuotes(messaggio),
        selectedIdRapporto: conto!.id,
      };
    },
    besides: () => ({ nome: this.payee.name() }),
    cancel: 'annullamento',
    confirmation: () => undefined,
    amount: ({ importo }) => importo,
    payee: ({ cellulareDest }) => cellulareDest,
    recipient: ({ cellulareDest: number, nome: payee }) =>
      payee ? { payee } : { text: this.translate.instant('generic.aBeneficiario', { nome: number }) },
    rows: ({ cellulareDest, commissioni, messaggio }) => [
      row('rapporto', this.form.value.conto?.label, 'account'),
      row('destinatario', cellulareDest, 'text', { dash: true }),
      row('commissioni', commissioni, 'amount', { dash: true }),
      row('messaggio', messaggio, 'text', { dash: true }),
    ],
  });

  protected readonly after: readonly IconTile[] = [
    {
      label: 'vix.account.elencoRicariche',
      icon: listOutline,
      run: () => this.navigation.navigateTo('logged.vix.pagamenti.elenco'),
    },
  ];

  constructor() {
    void this.offer.begin();
  }
}
