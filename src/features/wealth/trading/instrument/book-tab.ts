import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { formatNumber } from '@/core/formats/number-format';
import { postloginSettings } from '@/core/session/bank-parameters';
import { ListNotice } from '@/kit/list/list-notice';
import { Reading } from '@/kit/list/reading';
import { ReadingState } from '@/kit/list/reading-state';
import { TRADING_SETTINGS } from '../client/trading-settings';
import { loadFor } from '../markets/load-for';
import type { Instrument } from '../markets/quote';
import { ShareOrder } from '../markets/share-order';
import { Book, Level, TradingStockService } from '../markets/trading-stock-service';

interface Column {
  readonly side: keyof Book;
  readonly field: keyof Level;
  /** Text key. */
  readonly label: string;
}

const LABELS = { orders: '#', volume: 'trading.volume', price: 'trading.prezzo' } as const;
const BIDS: readonly (keyof Level)[] = ['orders', 'volume', 'price'];
const COLUMNS: readonly Column[] = [
  ...BIDS.map((field) => ({ side: 'bids' as const, field, label: LABELS[field] })),
  ...BIDS.toReversed().map((field) => ({ side: 'asks' as const, field, label: LABELS[field] })),
];

/** What others bid for a share, and ask for it. A tap on a price takes it to the order form. */
@Component({
  selector: 'book-tab',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListNotice, ReadingState, TranslatePipe],
  templateUrl: 'templates/book.html',
  styleUrl: 'templates/book.css',
})
export class BookTab {
  readonly instrument = input.required<Instrument>();
  /** The market tells the best prices alone. */
  readonly onlyBest = input(false);

  private readonly language = inject(TranslateService).currentLang;
  private readonly services = inject(TradingStockService);
  private readonly settings = postloginSettings(TRADING_SETTINGS);
  private readonly order = inject(ShareOrder);

  protected readonly columns = computed(() =>
    this.onlyBest() ? COLUMNS.filter(({ field }) => field !== 'orders') : COLUMNS,
  );
  protected readonly book = new Reading((share: Instrument) =>
    this.onlyBest() ? this.services.getStockMiniBook(share) : this.services.getStockBook(share),
  );
  /** One side may reach deeper than the other. */
  protected readonly lines = computed(() => {
    const { bids = [], asks = [] } = this.book.value() ?? {};
    return Array.from({ length: Math.max(bids.length, asks.length) }, (_, line) => ({
      bids: bids[line],
      asks: asks[line],
    }));
  });

  constructor() {
    loadFor(this.book, this.instrument);
  }

  protected text(level: Level | undefined, field: keyof Level): string {
    const decimals = field === 'price' ? this.settings().numeroDecimali : undefined;
    return formatNumber(level?.[field], this.language(), decimals);
  }

  /** A bid opens an order to buy at the same price, an ask one to sell. */
  protected take(side: keyof Book, { price, volume }: Level): void {
    void this.order.open(side === 'bids' ? 'A' : 'V', this.instrument(), price, volume);
  }
}
