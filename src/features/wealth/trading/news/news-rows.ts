import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { plainText } from '@/core/formats/plain-text';
import { Headline, TradingNewsService } from './trading-news-service';

/** Headlines under their days; each opens with its whole text. */
@Component({
  selector: 'news-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ItemList, RichText],
  template: `
    <item-list
      days
      emptyText="trading.nessunRisultato"
      detailTitle="trading.news.titolo"
      [items]="news()"
      [entry]="entry"
      [key]="key"
      [read]="read"
      [failed]="failed()"
      (retry)="retry.emit()"
    >
      <ng-template let-item="record"><rich-text [text]="item.testo" /></ng-template>
    </item-list>
  `,
})
export class NewsRows {
  /** Undefined while they are being read. */
  readonly news = input<readonly Headline[]>();
  readonly failed = input(false);

  readonly retry = output();

  private readonly services = inject(TradingNewsService);

  protected readonly entry = ({ oggetto, data, agDesc }: Headline): ListEntry => ({
    title: plainText(oggetto),
    day: data,
    kind: agDesc,
  });
  protected readonly key = ({ idNews }: Headline) => idNews;
  protected readonly read = (news: Headline) => this.services.getNews(news);
}
