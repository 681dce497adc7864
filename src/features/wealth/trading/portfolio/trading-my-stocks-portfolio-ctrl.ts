import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { formatNumber } from '@/core/formats/number-format';
import { Navigation } from '@/core/navigation/navigation';
import { postloginSettings } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { bool } from '@/core/session/parameters';
import { translate } from '@/core/utility/utility';
import { KastrelChart } from '@/kit/elements/chart/kastrel-chart';
import { AccountAmountPipe } from '@/kit/elements/rows/account-amount';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { Loadable } from '@/kit/list/loadable';
import { AssetClass, colourOf } from './portfolio';
import { TradingPortfolioService } from './trading-portfolio-service';

const SETTINGS = {
  slim: bool('POSTLOGIN.POSIZIONEGLOBALE.SLIM'),
  hideChart: bool('POSTLOGIN.PORTFOLIO.HIDE_CHART'),
};

/** The customer's securities, by class. The list below the ring chart explains its colours. */
@Component({
  selector: 'trading-my-stocks-portfolio-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [AccountAmountPipe, IonContent, ItemList, KastrelChart, ScreenHeader, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <h1>{{ 'trading.portfolioTitolo' | translate }}</h1>
      @if (classes()?.length && !settings().hideChart) {
        <kastrel-chart
          kind="ring"
          label="trading.portfolioTitolo"
          height="14rem"
          [hole]="settings().slim ? '80%' : '30%'"
          [categories]="names()"
          [series]="series()"
          [format]="euro"
          [masked]="!mostraSaldo()"
        >
          @if (settings().slim) {
            <small>{{ 'trading.portfolioControvalore' | translate }}</small>
            <strong>{{ portfolio.value()?.total | accountAmount }}</strong>
          }
        </kastrel-chart>
      }
      <item-list
        emptyText="trading.portfolioVuoto"
        [items]="classes()"
        [entry]="entry"
        [leadsTo]="showDetails"
        [loadable]="portfolio"
      />
    </ion-content>
  `,
  styles: `
    kastrel-chart {
      margin-bottom: var(--kst-gap);
    }
  `,
})
export class TradingMyStocksPortfolioCtrl {
  private readonly navigation = inject(Navigation);
  private readonly services = inject(TradingPortfolioService);
  private readonly translate = inject(TranslateService);
  protected readonly mostraSaldo = inject(GlobalServices).mostraSaldo;
  protected readonly settings = postloginSettings(SETTINGS);

  protected readonly portfolio = new Loadable(() => this.services.getStockPortfolio());
  protected readonly classes = computed(() => this.portfolio.value()?.classes);
  protected readonly names = computed(() => (this.classes() ?? []).map((one) => this.nameOf(one)));
  protected readonly series = computed(() => {
    const classes = this.classes() ?? [];
    const values = classes.map(({ totaleControvalore }) => Number(totaleControvalore));
    return [{ values, colors: classes.map(colourOf) }];
  });

  constructor() {
    void this.portfolio.begin();
  }

  protected readonly euro = (value: number) => kstcurrency(value, this.translate.currentLang());

  protected readonly entry = (one: AssetClass): ListEntry => {
    const share = (100 * Number(one.totaleControvalore)) / Number(this.portfolio.value()?.total);
    const text = formatNumber(share, this.translate.currentLang(), 2);
    return {
      title: this.nameOf(one),
      colour: colourOf(one),
      amount: one.totaleControvalore,
      secret: true,
      state: text ? { text: `${text}\u00a0%`, tone: 'off' } : null,
    };
  };

  protected readonly showDetails = (item: AssetClass) => {
    void this.navigation.navigateTo('logged.portfolioDetail', { item });
  };

  private nameOf({ nome }: AssetClass): string {
    this.translate.currentLang();
    return translate(this.translate, `trading.classi.${nome}`, nome);
  }
}
