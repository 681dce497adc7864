/*
 * Shows the quotes of the watchlist whose code came with the navigation, under the name that the
 * server returns for it. One loadable holds both the name and the quotes, and it is loaded when
 * the page is created and again after an instrument is taken out. Tapping a quote opens the page
 * for its kind of instrument. The type given by the navigation decides whether entries have a
 * button for removal.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { tradnumber } from '@/core/formats/tradnumber';
import { stateParams } from '@/core/navigation/navigation';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { Loadable } from '@/kit/list/loadable';
import { changeState } from '@/kit/list/change-state';
import { KINDS } from '../markets/instrument-kind';
import { instrumentOpener } from '../markets/instrument-opener';
import { TradingWatchListService, WatchlistQuote } from './trading-watchlist-service';
import { confirmedRemoval } from './confirmed-removal';

/** Prices of the instruments in a watchlist. */
@Component({
  selector: 'trading-watchlist-detail-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [IonContent, ItemList, ScreenHeader, TranslatePipe],
  template: `
    <screen-header backButton (back)="location.back()" />
    <ion-content class="ion-padding">
      <h1>{{ list.value()?.nome ?? ('trading.watchlist.titolo' | translate) }}</h1>
      <item-list
        emptyText="trading.nessunRisultato"
        [items]="list.value()?.quotes"
        [entry]="entry"
        [leadsTo]="open"
        [loadable]="list"
      />
    </ion-content>
  `,
})
export class TradingWatchlistDetailCtrl {
  private readonly services = inject(TradingWatchListService);
  private readonly translate = inject(TranslateService);
  protected readonly location = inject(Location);

  private readonly given = stateParams('logged.watchlistDetail');
  /**
   * This calls inject, so it has to run in a field initializer or the constructor and not later in
   * takeOut.
   */
  private readonly removeIfSure = confirmedRemoval();
  private readonly openPage = instrumentOpener();

  /**
   * Without a code from the navigation no request is made, and the page shows its general title
   * and an empty list.
   */
  protected readonly list = new Loadable(async () =>
    this.given.watchlistId
      ? this.services.getWatchlistQuotes(this.given.watchlistId)
      : { nome: '', quotes: [] },
  );

  constructor() {
    void this.list.load();
  }

  protected readonly entry = (quote: WatchlistQuote): ListEntry => {
    const language = this.translate.currentLang();
    const kind = this.translate.instant(KINDS[quote.kind].label);
    // A last price that is missing or 0 gives way to the closing price: 0 with a close of 12.5
    // shows 12.5. A missing market or ISIN is dropped together with its separator.
    return {
      title: quote.desc,
      day: quote.data,
      kind: [kind, quote.descMercato, quote.codiceIsin].filter(Boolean).join(' · '),
      value: tradnumber(quote.ultimoPrezzo || quote.chiusura, language),
      state: changeState(quote.varPerc, language),
      buttons:
        this.given.tipo === 'Statica'
          ? [{ label: 'trading.watchlist.togli', run: () => this.takeOut(quote) }]
          : [],
    };
  };

  /**
   * The quote's kind, set when the service read the answer, selects the page.
   */
  protected readonly open = (quote: WatchlistQuote) => this.openPage(quote.kind, quote);

  private async takeOut(quote: WatchlistQuote): Promise<void> {
    // The code is present here: without it the list has no quotes, and so no button that could
    // lead to this method.
    const removal = () => this.services.removeFromStaticWatchlists(this.given.watchlistId!, quote);
    if (await this.removeIfSure('trading.watchlist.avviso.rimuoviElemento', removal)) await this.list.load();
  }
}
