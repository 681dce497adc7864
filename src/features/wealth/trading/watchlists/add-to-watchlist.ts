/*
 * Loads the customer's static watchlists, opens a sheet to pick one or name a new one, and stores
 * the instrument through the callback that the sheet calls on saving. The success message appears
 * only when the sheet closes with true. A failed load or a dismissed sheet ends the flow without
 * it.
 */
import { Injectable, inject } from '@angular/core';
import { LoadingService } from '@/core/async/loading-service';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ErrorHandler } from '@/kit/errors/error-handler';
import { ModalService } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import type { Listed } from '../markets/quote';
import { TradingWatchListService } from './trading-watchlist-service';
import type { WatchlistSheetParameters } from './watchlist-sheet';

/** Adds an instrument to a watchlist that the customer selects or creates. */
@Injectable({ providedIn: 'root' })
export class AddToWatchlist {
  private readonly errors = inject(ErrorHandler);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  private readonly notify = inject(NotifyService);
  private readonly services = inject(TradingWatchListService);

  async add(instrument: Listed): Promise<void> {
    const watchlists = await this.loading
      .during(this.services.getStaticWatchlists())
      .catch(this.errors.showOnce);
    // An empty array is truthy, so a customer without static watchlists still gets the sheet and
    // can create the first one.
    if (!watchlists) return;
    const parameters: WatchlistSheetParameters = {
      title: 'trading.watchlist.segui',
      hint: 'trading.watchlist.avviso.inserisciNuovoItemInWatchlist',
      name: '',
      watchlists,
      // The sheet passes a watchlist when the entered name matches an existing one, so typing a
      // known name adds to that list instead of creating a second one.
      save: (name, watchlist) =>
        watchlist
          ? this.services.addToStaticWatchlists(watchlist.codice, instrument)
          : this.services.newStaticWatchlist(name, instrument),
    };
    const sheet = () => import('./watchlist-sheet').then((m) => m.WatchlistSheet);
    if (await this.modals.show<true>(sheet, parameters, SHEET)) {
      await this.modals.closed();
      await this.notify.showAlert('trading.watchlist.esito', 'trading.watchlist.aggiunto');
    }
  }
}
