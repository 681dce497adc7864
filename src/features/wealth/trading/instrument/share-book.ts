import { Injectable, computed, inject } from '@angular/core';
import { Loadable } from '@/kit/list/loadable';
import type { Listed } from '../markets/quote';
import { TradingStockService } from '../markets/trading-stock-service';

export interface BookChoice {
  readonly share: Listed;
  /** The market only provides the best bid and the best ask. */
  readonly onlyBest: boolean;
}

/** Order book of the share on the page. */
@Injectable()
export class ShareBook {
  private readonly services = inject(TradingStockService);

  readonly reading = new Loadable(async ({ share, onlyBest }: BookChoice) => ({
    ...(await (onlyBest ? this.services.getStockMiniBook(share) : this.services.getStockBook(share))),
    onlyBest,
  }));
  /**
   * Price for an order that isn't opened from the book. If the whole book is shown, there is none, because the customer
   * can tap a price there.
   */
  readonly bestAsk = computed(() => {
    const book = this.reading.value();
    return book?.onlyBest ? book.asks[0]?.price : undefined;
  });
}
