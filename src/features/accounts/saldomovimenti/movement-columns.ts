import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MINUS, currency, kstcurrency } from '@/core/formats/kstcurrency';
import { formatNumber } from '@/core/formats/number-format';
import { HistogramBar } from './histogram-bars';
import { valueAxis } from './value-axis';

/** Width of a character, and of the space around a label, in rem. */
const [CHARACTER, SPACE] = [0.5, 0.75];
/** Placeholder columns while the data is loading. */
const WAITING = [3, -1, 5, -2, 8, 2, -3, 6, 1, -1, 4, 7, -2, 3].map((net) => ({ net, label: '' }));

/** The columns of the histogram. The selected one is highlighted and shows its exact amount. */
@Component({
  selector: 'movement-columns',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  templateUrl: 'templates/colonne.html',
  styleUrl: 'templates/colonne.css',
})
export class MovementColumns {
  /** Undefined while loading. */
  readonly bars = input.required<readonly HistogramBar[] | undefined>();
  readonly currency = input<string | null>();

  readonly chosen = output<HistogramBar>();

  private readonly language = inject(TranslateService).currentLang;
  private readonly width = signal(0);
  protected readonly index = linkedSignal({ source: this.bars, computation: () => -1 });

  private readonly shown = computed<readonly Pick<HistogramBar, 'net' | 'label'>[]>(
    () => this.bars() ?? WAITING,
  );
  private readonly axis = computed(() => valueAxis(this.shown().map(({ net }) => net)));

  protected readonly ticks = computed(() => {
    const { symbol } = currency(this.currency() || 'EUR');
    return this.axis().ticks.map((value) => {
      const decimals = Number.isInteger(value) ? 0 : 2;
      const text = formatNumber(value, this.language(), decimals, MINUS);
      return { value, at: this.height(value), text: this.bars() ? `${text}\u00a0${symbol}` : '' };
    });
  });

  protected readonly columns = computed(() => {
    const bars = this.shown();
    const [chosen, name] = [this.index(), this.nameWidth()];
    const each = Math.ceil(name);
    /** Centre of a column's label, which stays within the edges of the chart. */
    const middle = (index: number) => Math.max(name / 2, Math.min(index + 0.5, bars.length - name / 2));
    const hasRoom = (index: number) =>
      index % each === Math.floor(each / 2) &&
      middle(index) === index + 0.5 &&
      (chosen < 0 || Math.abs(middle(index) - middle(chosen)) >= name);
    return bars.map(({ net, label }, index) => ({
      net,
      label,
      amount: kstcurrency(net, this.language(), true, this.currency()),
      bottom: this.height(Math.min(net, 0)),
      height: this.height(Math.max(net, 0)) - this.height(Math.min(net, 0)),
      /** Centre of the column, from 0 (left edge) to 1 (right edge). */
      place: (index + 0.5) / bars.length,
      isNamed: index === chosen || hasRoom(index),
    }));
  });

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    const size = new ResizeObserver(() => this.width.set(element.clientWidth));
    size.observe(element);
    inject(DestroyRef).onDestroy(() => size.disconnect());
  }

  protected choose(index: number): void {
    this.index.set(index);
    this.chosen.emit(this.bars()![index]!);
  }

  /** Width of the longest label, in columns. */
  private nameWidth(): number {
    const letter = parseFloat(getComputedStyle(document.documentElement).fontSize) || 16;
    const longest = Math.max(0, ...this.shown().map(({ label }) => label.length));
    return ((longest * CHARACTER + SPACE) * letter * this.shown().length) / Math.max(1, this.width());
  }

  /** Position of a value on the axis, in percent. */
  private height(value: number): number {
    const { lowest, highest } = this.axis();
    return (100 * (value - lowest)) / (highest - lowest);
  }
}
