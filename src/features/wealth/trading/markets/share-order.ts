import { Injectable, inject } from '@angular/core';
import { bagAddOutline, bagRemoveOutline } from 'ionicons/icons';
import { LoadingService } from '@/core/async/loading-service';
import { Navigation } from '@/core/navigation/navigation';
import type { IconTile } from '@/kit/elements/icon-tiles/icon-tiles';
import { NotifyService } from '@/kit/overlays/notify-service';
import type { Figure, Instrument, Listed, Side } from './quote';
import { TradingService } from './trading-service';

const SIDES = [
  { label: 'trading.compra', icon: bagAddOutline, type: 'A' },
  { label: 'trading.vendi', icon: bagRemoveOutline, type: 'V' },
] as const;

/** A share that was opened from a dossier is ordered for that dossier. */
type Share = Listed & Pick<Instrument, 'held'>;

/** Opens the form that buys or sells a share. */
@Injectable({ providedIn: 'root' })
export class ShareOrder {
  private readonly loading = inject(LoadingService);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly services = inject(TradingService);

  buttons(share: Share, price?: () => Figure): readonly (IconTile & { readonly run: () => Promise<void> })[] {
    return SIDES.map(({ label, icon, type }) => ({
      label,
      icon,
      run: () => this.open(type, share, price?.()),
    }));
  }

  async open(type: Side, share: Share, price?: Figure, quantity?: Figure): Promise<void> {
    const { mercato: marketId } = share;
    // The shares that an index lists come without their ISIN.
    const isin = share.codiceIsin || (await this.loading.fetching(this.isinOf(share)));
    if (!isin) return;
    await this.navigation.navigateTo('logged.trading-order-new', {
      marketId,
      isin,
      type,
      idRapporto: share.held?.idRapporto,
      price,
      quantity,
    });
  }

  /** Undefined if the share has no ISIN or the call fails. A popup has then told the customer. */
  private async isinOf(share: Listed): Promise<Listed['codiceIsin']> {
    try {
      const quote = await this.services.getQuotesDetails({ ...share, kind: 'titoli' });
      if (!quote?.codiceIsin) void this.notify.showAlertErrore();
      return quote?.codiceIsin;
    } catch {
      // The failed call has already shown a popup.
      return undefined;
    }
  }
}
