/*
 * Shows the customer's watchlists as a list whose entries can be opened, renamed or deleted. The
 * constructor starts the first load, and the item list renders whatever the loadable holds.
 * Renaming and deleting go to the server first and then load the whole list again, so the screen
 * shows the server's state and not a local edit.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '@/core/navigation/navigation';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { Loadable } from '@/kit/list/loadable';
import { ModalService } from '@/kit/overlays/modal-service';
import { confirmedRemoval } from './confirmed-removal';
import { TradingWatchListService, Watchlist } from './trading-watchlist-service';
import type { WatchlistSheetParameters } from './watchlist-sheet';

/**
 * Text keys for the two values that a watchlist's type can take.
 */
const KINDS = {
  Statica: 'trading.watchlist.legenda.statica',
  Dinamica: 'trading.watchlist.legenda.dinamica',
};

/** The customer's watchlists: lists of instruments that they follow. */
@Component({
  selector: 'trading-watchlist-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [IonContent, ItemList, ScreenHeader, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <h1>{{ 'trading.watchlist.titolo' | translate }}</h1>
      <item-list
        emptyText="trading.watchlist.nessunaWatchlist"
        [list]="watchlists"
        [entry]="entry"
        [leadsTo]="open"
      />
    </ion-content>
  `,
})
export class TradingWatchlistCtrl {
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly removeIfSure = confirmedRemoval();
  private readonly services = inject(TradingWatchListService);

  protected readonly watchlists = new Loadable(() => this.services.getWatchlists());

  constructor() {
    void this.watchlists.load();
  }

  /**
   * An arrow function in a field, as are the others bound in the template, because the item list
   * gets it as a value and it must keep its this. A watchlist without a type shows no kind.
   */
  protected readonly entry = (watchlist: Watchlist): ListEntry => ({
    title: watchlist.nome,
    kind: watchlist.tipo && KINDS[watchlist.tipo],
    buttons: [
      { label: 'trading.watchlist.rinomina', run: () => this.rename(watchlist) },
      { label: 'GENERIC.DELETE', run: () => this.remove(watchlist) },
    ],
  });

  /**
   * The type travels with the code because the detail page decides by it whether instruments can
   * be taken out.
   */
  protected readonly open = ({ codice: watchlistId, tipo }: Watchlist): void => {
    void this.navigation.navigateTo('logged.watchlistDetail', { watchlistId, tipo });
  };

  private async rename(watchlist: Watchlist): Promise<void> {
    // With no watchlists to match against, the sheet calls save with the new name alone.
    const parameters: WatchlistSheetParameters = {
      title: 'trading.watchlist.rinomina',
      name: watchlist.nome,
      watchlists: [],
      save: (nome) => this.services.editWatchlist({ ...watchlist, nome }),
    };
    const sheet = () => import('./watchlist-sheet').then((m) => m.WatchlistSheet);
    // A dismissed sheet changed nothing, so the list is loaded again only after true.
    if (await this.modals.show<true>(sheet, parameters, SHEET)) await this.watchlists.load();
  }

  private async remove({ codice }: Watchlist): Promise<void> {
    // Passed as a function, so that the request starts only after the customer has confirmed.
    const removal = () => this.services.deleteWatchlist(codice);
    if (await this.removeIfSure('trading.watchlist.avviso.rimuoviWatchlist', removal))
      await this.watchlists.load();
  }
}
