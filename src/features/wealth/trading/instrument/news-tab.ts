import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Loadable } from '@/kit/list/loadable';
import { loadFor } from '../markets/load-for';
import type { Instrument } from '../markets/quote';
import { NewsRows } from '../news/news-rows';
import { TradingNewsService } from '../news/trading-news-service';

/** News about a share. */
@Component({
  selector: 'news-tab',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NewsRows],
  template: `<news-rows [list]="news" />`,
})
export class NewsTab {
  readonly instrument = input.required<Instrument>();

  private readonly services = inject(TradingNewsService);
  protected readonly news = new Loadable((share: Instrument) => this.services.getStockNews(share));

  constructor() {
    loadFor(this.news, this.instrument);
  }
}
