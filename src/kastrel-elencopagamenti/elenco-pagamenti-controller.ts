import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ListAccount } from '../kastrel-domain-model/accounts/list-account';
import { DETAIL_VIEWS } from '../kastrel-domain-model/movement-detail/detail-views';
import { ListedOrder } from '../kastrel-domain-model/movement-detail/listed-order';
import { DetailRow, DetailRows } from '../kastrel-kit/elements/rows/detail-rows';
import { ScreenHeader } from '../kastrel-kit/elements/screen-header/screen-header';
import { AccountList } from '../kastrel-kit/list/account-list';
import { ItemList } from '../kastrel-kit/list/item-list';
import { ElencoPagamentiServices } from './elenco-pagamenti-services';
import { Payment } from './payment';
import { paymentEntry } from './payment-entry';
import { PaymentFilter, paymentForm, paymentQuery, usualKinds, usualPeriod } from './payment-filter';

/** All that the customer has paid from an account, in whatever way. */
@Component({
  selector: 'elenco-pagamenti-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    DetailRows,
    IonContent,
    ItemList,
    ListAccount,
    ListedOrder,
    PaymentFilter,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'templates/elenco.html',
})
export class ElencoPagamentiController {
  private readonly services = inject(ElencoPagamentiServices);
  private readonly views = inject(DETAIL_VIEWS);

  protected readonly form = paymentForm();
  protected readonly list = new AccountList({
    parametri: async () => {
      const parameters = await this.services.getParametri();
      const kinds = usualKinds(parameters).map((id) => ({ id, label: id }));
      this.form.controls.tipologie.setValue(kinds);
      return parameters;
    },
    chosen: () => this.form.patchValue(usualPeriod(this.list.parametri()!)),
    query: () => paymentQuery(this.form),
    read: ({ id: codiceRapporto }, query) => this.services.getPagamenti({ codiceRapporto, ...query }),
    items: (payments) => payments,
  });
  protected readonly entry = paymentEntry();

  /** The order behind the payment, unless it is of a kind that nobody here can show. */
  protected readonly read = async (payment: Payment) => {
    if (!this.isKnown(payment.tipoDisposizione ?? undefined)) return { tipoDisposizione: '' };
    const { disposizione, ...more } = payment.dettaglio ?? (await this.services.getDettagli(payment));
    const tipoDisposizione = more.tipoDisposizione ?? '';
    return disposizione && { ...disposizione, ...more, tipoDisposizione };
  };

  protected isKnown(code: string | undefined): boolean {
    // The list may leave to the detail what it is.
    return code === undefined || this.views.some((views) => code in views);
  }

  /** Those who look after the app know the kind by this. */
  protected codes({ tipo, servizioProvenienza }: Payment): string {
    return [tipo, servizioProvenienza].filter(Boolean).join(' / ');
  }

  protected rows(payment: Payment): readonly DetailRow[] {
    return [
      { label: 'elencopagamenti.stato.label', value: this.entry(payment).state?.text },
      { label: 'elencopagamenti.dataContabile', value: payment.dataContabile, format: 'day' },
      { label: 'elencopagamenti.dataValuta', value: payment.dataValuta, format: 'day' },
    ];
  }
}
