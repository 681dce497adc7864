import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { today } from '@/core/formats/dates';
import { tradnumber } from '@/core/formats/tradnumber';
import { KastrelChart } from '@/kit/elements/chart/kastrel-chart';
import { CoreSegment } from '@/kit/fields/segment/core-segment';
import { ListNotice } from '@/kit/list/list-notice';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { KINDS } from '../markets/instrument-kind';
import type { Instrument } from '../markets/quote';
import { TradingService } from '../markets/trading-service';
import { CHART_RANGES, ChartRange, chartPoints, firstDay, latestPrices } from './chart-ranges';

/** Chart of past prices, with a choice of the ranges that the market has prices for. */
@Component({
  selector: 'price-chart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSegment, KastrelChart, ListNotice, LoadState, TranslatePipe],
  templateUrl: 'templates/price-chart.html',
  styleUrl: 'templates/price-chart.css',
})
export class PriceChart {
  readonly instrument = input.required<Instrument>();
  /** Names of the functions that the market offers for its instruments. */
  readonly functions = input.required<ReadonlySet<string>>();

  private readonly services = inject(TradingService);
  private readonly language = inject(TranslateService).currentLang;

  private readonly ranges = computed(() => CHART_RANGES.filter(({ source }) => this.functions().has(source)));
  protected readonly segments = computed(() =>
    this.ranges().map(({ id }) => ({ id, label: `trading.intervalliTemporali.${id}` })),
  );
  protected readonly chosen = linkedSignal(() => this.ranges()[0]?.id ?? '');
  private readonly range = computed(() => this.ranges().find(({ id }) => id === this.chosen()));

  protected readonly prices = new Loadable(async (instrument: Instrument, range: ChartRange) => {
    const isOfToday = range.source === 'intraday';
    const prices = isOfToday
      ? latestPrices(await this.services.getIntraday(instrument), range.length)
      : await this.services.getHistory(instrument, firstDay(range, today()), today());
    const { closing } = KINDS[instrument.kind];
    return { prices, range, read: isOfToday ? ('valore' as const) : closing };
  });
  private readonly points = computed(() => {
    const found = this.prices.value();
    return found && chartPoints(found.prices, (price) => price[found.read], found.range, this.language());
  });
  protected readonly names = computed(() => this.points()?.map(({ label }) => label) ?? []);
  protected readonly series = computed(() => [{ values: this.points()?.map(({ value }) => value) ?? [] }]);
  protected readonly format = (value: number) => tradnumber(value, this.language());

  constructor() {
    effect(() => {
      this.instrument();
      this.range();
      untracked(() => this.load());
    });
  }

  protected load(): void {
    const range = this.range();
    if (range) void this.prices.begin(this.instrument(), range);
  }
}
