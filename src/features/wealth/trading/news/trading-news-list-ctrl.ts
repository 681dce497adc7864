import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addMonths, today } from '@/core/formats/dates';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreInput } from '@/kit/fields/input/core-input';
import { ListCriteria } from '@/kit/list/list-criteria';
import { ListEnd } from '@/kit/list/list-end';
import { ListFilter } from '@/kit/list/list-filter';
import { PagedList } from '@/kit/list/paged-list';
import { NewsRows } from './news-rows';
import { TradingNewsService } from './trading-news-service';

const PAGE_SIZE = 10;
/** Length of the default period. */
const MONTHS = 3;

/** News about the markets. */
@Component({
  selector: 'trading-news-list-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    CoreInput,
    IonContent,
    ListEnd,
    ListFilter,
    NewsRows,
    ReactiveFormsModule,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'templates/news.html',
})
export class TradingNewsListCtrl {
  private readonly services = inject(TradingNewsService);

  protected readonly criteria = new ListCriteria({
    texts: 'trading.news.filtri',
    fields: new FormGroup({ cerca: new FormControl<string | null>(null) }),
    hasPeriod: true,
  });
  protected readonly limits = {
    get latest() {
      return today();
    },
  };
  protected readonly news = new PagedList(
    async ({ dataIniziale, dataFinale, cerca }: ReturnType<typeof this.criteria.apply>, page) => {
      const items = await this.services.searchNews({
        start: dataIniziale,
        end: dataFinale,
        text: cerca,
        page,
        pageSize: PAGE_SIZE,
      });
      return { items, isLast: items.length < PAGE_SIZE };
    },
  );

  constructor() {
    this.criteria.begin({ dataIniziale: addMonths(today(), -MONTHS), dataFinale: today() });
    this.search();
  }

  protected search(): void {
    void this.news.search(this.criteria.apply());
  }
}
