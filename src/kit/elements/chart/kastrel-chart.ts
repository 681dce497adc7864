import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  effect,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Chart } from 'chart.js';

export interface ChartSeries {
  /** Shown in the legend and the table. A single series needs none. */
  readonly label?: string;
  /** One value per category. */
  readonly values: readonly number[];
  /** Colours of the categories, repeated if there are fewer; a line has one. See `KastrelCoreConsts.COLOR_SETS`. */
  readonly colors?: readonly string[];
}

export interface ChartPicture {
  readonly kind: 'column' | 'line' | 'ring';
  readonly categories: readonly string[];
  readonly series: readonly ChartSeries[];
  /** Formats a value. Undefined while the customer hides amounts. */
  readonly figure?: (value: number) => string;
  readonly legend: boolean;
  readonly valueAxis: boolean;
  readonly hole: string;
  /** Index of the selected column, drawn in full colour with its amount above. */
  readonly chosen?: number;
  readonly select: (category: number) => void;
}

/** Heights of the placeholder columns, in per cent. */
const WAITING = [55, 59, 62, 59, 73, 100];

/**
 * Columns, a price line or a ring:
 *
 *     <kastrel-chart kind="column" label="Andamento" [categories]="months()" [series]="[{ values: balances() }]"
 *       [format]="euro" [masked]="!mostraSaldo()" />
 *
 * The same figures stand in a table, for screen readers and for when the picture cannot be drawn. Content placed
 * inside shows in the middle of a ring.
 */
@Component({
  selector: 'kastrel-chart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  templateUrl: 'kastrel-chart.html',
  styleUrl: 'kastrel-chart.css',
  host: { '[class.undrawn]': 'undrawn()' },
})
export class KastrelChart {
  readonly kind = input.required<ChartPicture['kind']>();
  /** What the chart shows, a text key or a ready text. */
  readonly label = input.required<string>();
  readonly categories = input.required<readonly string[]>();
  /** Undefined while loading: a column chart then shows placeholders. */
  readonly series = input.required<readonly ChartSeries[] | undefined>();
  readonly format = input<(value: number) => string>(String);
  /** The customer hides amounts: stars replace the figures, but the shapes stay. */
  readonly masked = input(false, { transform: booleanAttribute });
  readonly legend = input(false, { transform: booleanAttribute });
  readonly valueAxis = input(false, { transform: booleanAttribute });
  /** Part of a ring's radius that stays empty. */
  readonly hole = input('30%');
  readonly height = input('290px');
  /** A tap on a category also emits `categorySelected`. */
  readonly selectable = input(false, { transform: booleanAttribute });

  /** Index of the tapped category. */
  readonly categorySelected = output<number>();

  protected readonly figure = computed(() => (this.masked() ? () => '******' : this.format()));

  /** Index of the selected column of a single series: the last column, until the customer taps another. */
  private readonly chosen = linkedSignal(() =>
    this.kind() === 'column' && this.series()?.length === 1 ? this.categories().length - 1 : undefined,
  );

  /** The chart library failed to load, so only the table shows. */
  protected readonly undrawn = signal(false);
  private readonly drawn = signal(false);
  protected readonly waiting = computed(() =>
    this.kind() === 'column' && (!this.series() || !this.drawn()) ? WAITING : [],
  );

  private readonly picture = computed<ChartPicture>(() => ({
    kind: this.kind(),
    categories: this.categories(),
    series: this.series() ?? [],
    figure: this.masked() ? undefined : this.format(),
    legend: this.legend(),
    valueAxis: this.valueAxis(),
    hole: this.hole(),
    chosen: this.chosen(),
    select: (category) => this.select(category),
  }));
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');

  constructor() {
    effect((onCleanup) => {
      if (!this.series()) {
        return;
      }
      const picture = this.picture();
      const canvas = this.canvas().nativeElement;
      let chart: Chart | undefined;
      let wanted = true;
      onCleanup(() => {
        wanted = false;
        chart?.destroy();
      });
      import('./draw-chart').then(
        ({ drawChart }) => {
          if (wanted) {
            chart = drawChart(canvas, picture);
            this.drawn.set(true);
          }
        },
        () => this.undrawn.set(true),
      );
    });
  }

  protected select(category: number): void {
    this.chosen.update((chosen) => (chosen === undefined ? undefined : category));
    if (this.selectable()) {
      this.categorySelected.emit(category);
    }
  }
}
