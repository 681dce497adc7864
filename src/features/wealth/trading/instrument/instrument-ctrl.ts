import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { eyeOutline, refreshOutline } from 'ionicons/icons';
import { KstdatePipe } from '@/core/formats/dates';
import { tradnumber } from '@/core/formats/tradnumber';
import { stateParams } from '@/core/navigation/navigation';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { changeState } from '@/kit/list/change-state';
import { ListNotice } from '@/kit/list/list-notice';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { loadFor } from '../markets/load-for';
import type { Instrument } from '../markets/quote';
import { ShareOrder } from '../markets/share-order';
import { TradingService } from '../markets/trading-service';
import { SharePapers } from '../papers/share-papers';
import { AddToWatchlist } from '../watchlists/add-to-watchlist';
import { QUOTE_CARDS, cardRows } from './card-rows';
import { InstrumentCard } from './instrument-card';
import { InstrumentTabs } from './instrument-tabs';
import { PriceChart } from './price-chart';
import { ShareBook } from './share-book';

/** Page of a share, an index or an exchange rate: price, chart, and all other data that the market offers. */
@Component({
  selector: 'instrument-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    DetailRows,
    IconTiles,
    InstrumentCard,
    InstrumentTabs,
    IonContent,
    KstdatePipe,
    ListNotice,
    PriceChart,
    LoadState,
    ScreenHeader,
    TranslatePipe,
  ],
  providers: [ShareBook],
  templateUrl: 'templates/instrument.html',
  styleUrl: 'templates/instrument.css',
})
export class InstrumentCtrl {
  private readonly book = inject(ShareBook);
  private readonly language = inject(TranslateService).currentLang;
  private readonly order = inject(ShareOrder);
  private readonly papers = inject(SharePapers);
  private readonly services = inject(TradingService);
  private readonly watchlists = inject(AddToWatchlist);
  protected readonly location = inject(Location);

  /** The parts of the page load again when this signal changes. Set a copy of the instrument to refresh them. */
  protected readonly instrument = signal(stateParams('logged.trading-stock').item);
  protected readonly readAt = computed(() => this.instrument() && Date.now());

  /** Names of the functions that the market offers for its instruments. */
  protected readonly functions = new Loadable(async ({ mercato, codice }: Instrument) => {
    const functions = await this.services.getEnabledFunctions(mercato);
    // Without the share's code, only the customer's orders for the share can be loaded.
    return codice ? functions : new Set([...functions].filter((name) => name === 'acquistoVendita'));
  });
  protected readonly hasQuote = computed(() => !!this.functions.value()?.has('quotazioneDettaglio'));
  protected readonly quote = new Loadable((instrument: Instrument) =>
    this.services.getQuotesDetails(instrument),
  );
  protected readonly price = computed(() => {
    const { ultimoPrezzo, chiusura } = this.quote.value() ?? {};
    return tradnumber(ultimoPrezzo || chiusura, this.language());
  });
  protected readonly change = computed(() => changeState(this.quote.value()?.varPerc, this.language()));
  protected readonly cards = computed(() => {
    const [instrument, quote] = [this.instrument(), this.quote.value()];
    return instrument && quote
      ? QUOTE_CARDS[instrument.kind].map((card) => cardRows(card, quote, this.language()))
      : [];
  });

  /** Most used actions first. */
  protected readonly actions = computed((): readonly IconTile[] => {
    const instrument = this.instrument()!;
    return [
      ...(instrument.kind === 'titoli' ? this.order.buttons(instrument, () => this.book.bestAsk()) : []),
      ...(instrument.codice
        ? [{ label: 'trading.watchlist.segui', icon: eyeOutline, run: () => this.watchlists.add(instrument) }]
        : []),
      { label: 'trading.aggiorna', icon: refreshOutline, run: () => this.instrument.set({ ...instrument }) },
      ...this.papers.of(instrument),
    ];
  });

  constructor() {
    this.start();
    loadFor(this.quote, () => (this.hasQuote() ? this.instrument() : undefined));
    loadFor(this.book.reading, () => {
      const [share, functions] = [this.instrument(), this.functions.value()];
      const onlyBest = !functions?.has('book');
      return share?.kind === 'titoli' && (!onlyBest || functions?.has('miniBook'))
        ? { share, onlyBest }
        : undefined;
    });
  }

  protected start(): void {
    const instrument = this.instrument();
    if (instrument) void this.functions.begin(instrument);
  }
}
