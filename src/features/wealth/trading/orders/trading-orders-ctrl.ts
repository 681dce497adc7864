import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { addDays, today } from '@/core/formats/dates';
import { AccountRender } from '@/domain/accounts/account-render';
import type { Dossier } from '@/domain/inquiry/dossier';
import { inquiry } from '@/domain/inquiry/inquiry';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { TradingService } from '../markets/trading-service';
import { LatestDossier } from './latest-dossier';
import type { Order } from './order';
import { OrderDetail } from './order-detail';
import { OrderRevocation } from './order-revocation';
import { orderTexts } from './order-texts';
import { TradingOrdersService } from './trading-orders-service';

const DAYS = 90;

/** Pending and completed orders for securities in one of the customer's dossiers. */
@Component({
  selector: 'trading-orders-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [InquiryPage, ItemList, OrderDetail],
  template: `
    <inquiry-page label="trading.ordini" choice="trading.dossier" [list]="list" [render]="render">
      <item-list
        days
        emptyText="trading.listaOrdini.vuota"
        detailTitle="trading.ordine"
        [list]="list"
        [entry]="entry"
        [key]="key"
      >
        <ng-template let-order><order-detail [order]="order" /></ng-template>
      </item-list>
    </inquiry-page>
  `,
})
export class TradingOrdersCtrl {
  private readonly accounts = inject(TradingService);
  private readonly latest = inject(LatestDossier);
  private readonly orders = inject(TradingOrdersService);
  private readonly renderTrading = inject(AccountRender).smartSelectorRenderTrading;
  private readonly revocation = inject(OrderRevocation);
  private readonly texts = orderTexts();

  /** Adds the full code, because the title leaves out the branch. */
  protected readonly render = (dossier: Dossier) => ({
    ...this.renderTrading(dossier),
    subTitle: dossier.codiceTitoliCompleto,
  });
  protected readonly list = inquiry({
    texts: 'trading.listaOrdini',
    none: 'trading.dossierLista.nessuno',
    subjects: () => this.accounts.getAccounts(),
    isAskedFor: ({ idRapporto }) => idRapporto === this.latest.idRapporto,
    period: async () => ({ dataIniziale: addDays(today(), -DAYS), dataFinale: today() }),
    read: ({ idRapporto }, { dataIniziale, dataFinale }) =>
      this.orders.getOrders(idRapporto, dataIniziale, dataFinale),
    items: (orders) => orders,
  });

  protected readonly key = ({ idOrdine }: Order) => idOrdine;
  protected readonly entry = (order: Order): ListEntry => ({
    title: order.descTitolo,
    day: order.data,
    kind: `${this.texts.ofCode('tipoNuovoOrdine', order.segno)} · ${this.texts.price(order)}`,
    ...(Number(order.controvaloreTotaleDivisa)
      ? { amount: order.controvaloreTotaleDivisa, currency: order.divisa }
      : { amount: order.controvaloreTotale }),
    state: this.texts.state(order.stato),
    buttons:
      order.revocabile === 'true' ? [{ label: 'trading.revoca', run: () => this.revoke(order) }] : undefined,
  });

  private async revoke(order: Order): Promise<void> {
    const { idRapporto } = this.list.account()!;
    if (await this.revocation.revoke(idRapporto, order)) await this.list.refresh();
  }
}
