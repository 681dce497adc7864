import { Injectable, computed, inject } from '@angular/core';
import { Loadable } from '@/kit/list/loadable';
import type { Listed } from '../markets/quote';
import { TradingStockService } from '../markets/trading-stock-service';

export interface BookChoice {
  readonly share: Listed;
  /** The market tells the best prices alone. */
  readonly onlyBest: boolean;
}

/** What others bid for the share of the page, and ask for it. */
@Injectable()
export class ShareBook {
  private readonly services = inject(TradingStockService);

  readonly reading = new Loadable(async ({ share, onlyBest }: BookChoice) => ({
    ...(await (onlyBest ? this.services.getStockMiniBook(share) : this.services.getStockBook(share))),
    onlyBest,
  }));
  /** For who buys or sells without a look at the book: where all offers show, he picks one there. */
  readonly bestAsk = computed(() => {
    const book = this.reading.value();
    return book?.onlyBest ? book.asks[0]?.price : undefined;
  });
}
