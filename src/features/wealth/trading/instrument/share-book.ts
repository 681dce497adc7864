import { Injectable, computed, inject } from '@angular/core';
import { Reading } from '@/kit/list/reading';
import type { Listed } from '../markets/quote';
import { TradingStockService } from '../markets/trading-stock-service';

export interface BookChoice {
  readonly share: Listed;
  /** The market tells the best prices alone. */
  readonly onlyBest: boolean;
}

/** What others bid for the share of the page, and ask for it: its tab shows that, and its buttons take their price from it. */
@Injectable()
export class ShareBook {
  private readonly services = inject(TradingStockService);

  readonly reading = new Reading(({ share, onlyBest }: BookChoice) =>
    onlyBest ? this.services.getStockMiniBook(share) : this.services.getStockBook(share),
  );
  readonly bestAsk = computed(() => this.reading.value()?.asks[0]?.price);
}
