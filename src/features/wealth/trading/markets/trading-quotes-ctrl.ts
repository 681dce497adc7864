import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { translate } from '@/core/utility/utility';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ScreenTabs } from '@/kit/elements/screen-tabs/screen-tabs';
import { ALL_KINDS, KINDS, kindOfList } from './instrument-kind';
import { instrumentOpener } from './instrument-opener';
import { MarketSearch, MarketSearchKind } from './market-search';
import type { Market, Quote } from './quote';
import { quoteEntry } from './quote-entry';
import { TradingService } from './trading-service';

/** Prices of the shares, indices or exchange rates on a market. */
@Component({
  selector: 'trading-quotes-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [IonContent, MarketSearch, ScreenHeader, ScreenTabs, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <h1>{{ 'trading.quotazioni.titolo' | translate }}</h1>
      <screen-tabs label="trading.quotazioni.titolo" [tabs]="tabs" />
      <market-search [kind]="search" />
    </ion-content>
  `,
})
export class TradingQuotesCtrl {
  private readonly services = inject(TradingService);
  private readonly translate = inject(TranslateService);
  private readonly openPage = instrumentOpener();
  private readonly kind = kindOfList();

  protected readonly tabs = ALL_KINDS.map((kind) => ({ id: KINDS[kind].list, label: KINDS[kind].title }));
  protected readonly search: MarketSearchKind<Quote> = {
    atOnce: true,
    label: 'trading.quotazioni.cerca.label',
    tooltip: 'trading.quotazioni.cerca.tooltip',
    markets: async () => {
      const markets = await this.services.getMarkets(this.kind);
      return markets.map((market) => ({ id: market.codice, label: this.nameOf(market) }));
    },
    find: async ({ market, text }, page) => {
      const { pageSize } = KINDS[this.kind];
      const query = { text, page, pageSize };
      const items = market ? await this.services.getQuotes(this.kind, market, query) : [];
      return { items, isLast: items.length < pageSize };
    },
    entry: quoteEntry(this.kind),
    open: (quote) => this.openPage(this.kind, quote),
  };

  /** The bank may have its own name for a stock market. */
  private nameOf({ codice, desc }: Market): string {
    return this.kind === 'titoli' ? translate(this.translate, `TRADING_MARKETS.${codice}`, desc) : desc;
  }
}
