import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { memoizeByObject } from '@/core/formats/memoize';
import { ListAccount } from '@/domain/accounts/list-account';
import { DETAIL_VIEWS } from '@/domain/movement-detail/detail-views';
import { ListedOrder } from '@/domain/movement-detail/listed-order';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { AccountList } from '@/kit/list/account-list';
import { ItemList } from '@/kit/list/item-list';
import type { Order } from '@/orders/order/order';
import { ElencoPagamentiServices } from './elenco-pagamenti-services';
import { Payment, PaymentDetail } from './payment';
import { paymentEntry } from './payment-entry';
import {
  PaymentFilter,
  paymentFields,
  paymentOptions,
  paymentQuery,
  usualKinds,
  usualPeriod,
} from './payment-filter';

const orderOf = memoizeByObject(
  ({ disposizione, ...more }: PaymentDetail) =>
    disposizione && { ...disposizione, ...more, tipoDisposizione: more.tipoDisposizione ?? '' },
);

/** All payments from one of the customer's accounts, of whatever kind. */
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
  private readonly translate = inject(TranslateService);
  private readonly views = inject(DETAIL_VIEWS);

  private readonly fields = paymentFields();
  protected readonly list = new AccountList({
    texts: 'elencopagamenti.filtri',
    fields: this.fields,
    parametri: async () => {
      const parameters = await this.services.getParametri();
      const kinds = paymentOptions(this.translate, 'tipologia', usualKinds(parameters));
      this.fields.controls.tipologie.setValue(kinds);
      return parameters;
    },
    usualPeriod,
    read: ({ id: codiceRapporto }, criteria) =>
      this.services.getPagamenti({ codiceRapporto, ...paymentQuery(criteria) }),
    items: (payments) => payments,
  });
  protected readonly entry = paymentEntry();
  /** A payment has no id. Its key leaves out what changes once the payment is carried out or revoked. */
  protected readonly key = (payment: Payment): string => {
    const order = payment.dettaglio?.disposizione as Order | null | undefined;
    const changing = { stato: undefined, dataContabile: undefined, dataValuta: undefined };
    return JSON.stringify({ ...payment, ...changing, dettaglio: order?.id });
  };

  /** Reads the order behind the payment. A kind that the app can't show gets an empty function code. */
  protected readonly read = async (payment: Payment) => {
    if (!this.isKnown(payment.tipoDisposizione ?? undefined)) return { tipoDisposizione: '' };
    return orderOf(payment.dettaglio ?? (await this.services.getDettagli(payment)));
  };

  protected isKnown(code: string | undefined): boolean {
    // The list may lack the function code: then the detail contains it.
    return code === undefined || this.views.some((views) => code in views);
  }

  /** Codes that tell the app's support which kind of payment it is. */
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
