import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { Loadable } from '@/kit/list/loadable';
import { loadFor } from '../markets/load-for';
import type { Instrument } from '../markets/quote';
import { StockOrder, TradingStockService } from '../markets/trading-stock-service';
import { orderTexts } from './order-texts';

/** The customer's orders for a share, in the dossier that the share was opened from. */
@Component({
  selector: 'orders-tab',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ItemList],
  template: ` <item-list emptyText="trading.listaOrdini.vuota" [list]="orders" [entry]="entry" /> `,
})
export class OrdersTab {
  readonly instrument = input.required<Instrument>();

  private readonly services = inject(TradingStockService);
  private readonly texts = orderTexts();

  protected readonly orders = new Loadable(({ held, codiceIsin }: Instrument) =>
    this.services.getStockOrders(held!.idRapporto, codiceIsin!),
  );
  protected readonly entry = ({ label, data, prezzoStop, stato }: StockOrder): ListEntry => ({
    title: label,
    day: data,
    value: this.texts.figure(prezzoStop, null),
    state: this.texts.state(stato),
  });

  constructor() {
    loadFor(this.orders, this.instrument);
  }
}
