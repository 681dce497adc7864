import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { IstogrammaQuery, Raggruppamento } from '../kastrel-domain-model/accounts/movimenti';
import { SaldoMovimentiServices } from '../kastrel-domain-model/accounts/saldo-movimenti-services';
import { KastrelChart } from '../kastrel-kit/elements/chart/kastrel-chart';
import { CoreSegment, Segment } from '../kastrel-kit/fields/segment/core-segment';
import { SHEET } from '../kastrel-kit/elements/sheet/sheet';
import { kstcurrency } from '../kastrel-core/formats/kstcurrency';
import { KastrelCoreConsts } from '../kastrel-kit/elements/chart/kastrel-core-consts';
import { Reading } from '../kastrel-kit/list/reading';
import { LoadingService } from '../kastrel-core/async/loading-service';
import { ModalService } from '../kastrel-kit/overlays/modal-service';
import { onRootEvent } from '../kastrel-core/root-context';
import { GlobalServices } from '../kastrel-core/session/global-services';
import { HistogramBar, histogramBars } from './histogram-bars';
import type { BarParameters } from './histogram-detail';

/** The account and the filter of the list. */
export type HistogramQuery = Omit<IstogrammaQuery, 'raggruppamento'>;

/**
 * What came in and went out by day, week or month, in the place of its content while the phone is held sideways.
 * When the chart cannot be read the content stays, and a line says so.
 */
@Component({
  selector: 'movement-histogram',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSegment, KastrelChart, TranslatePipe],
  templateUrl: 'templates/istogramma.html',
  styles: `
    :host {
      display: block;
    }

    [role='alert'] {
      margin: 0 0 12px;
      color: var(--kst-ink-soft);
    }
  `,
})
export class MovementHistogram {
  readonly query = input.required<HistogramQuery | undefined>();
  readonly currency = input<string | null>();

  private readonly services = inject(SaldoMovimentiServices);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  private readonly language = inject(TranslateService).currentLang;
  private readonly global = inject(GlobalServices);
  protected readonly mostraSaldo = this.global.mostraSaldo;

  private readonly turned = signal(false);
  /** Not every bank lets a screen turn. */
  protected readonly sideways = computed(() => this.turned() && this.global.prelogin().enableLandscapePage);
  protected readonly period = signal<Raggruppamento>('GIORNI');
  protected readonly periods: readonly Segment<Raggruppamento>[] = [
    { id: 'GIORNI', label: 'saldomovimenti.periodiIstogramma.giorni' },
    { id: 'SETTIMANE', label: 'saldomovimenti.periodiIstogramma.settimane' },
    { id: 'MESI', label: 'saldomovimenti.periodiIstogramma.mesi' },
  ];

  protected readonly histogram = new Reading((query: IstogrammaQuery) =>
    this.loading.during(async () => {
      // The code that draws may be as out of reach as the figures.
      const drawing = import('../kastrel-kit/elements/chart/draw-chart');
      const [answer] = await Promise.all([this.services.getIstogramma(query), drawing]);
      return histogramBars(answer);
    }),
  );
  protected readonly labels = computed(() => this.histogram.value()?.map(({ label }) => label) ?? []);
  protected readonly series = computed(() => {
    const { positive, negative } = KastrelCoreConsts.COLOR_SETS;
    const [gain, loss] = [...positive(), ...negative()];
    const bars = this.histogram.value() ?? [];
    return [{ values: bars.map(({ net }) => net), colors: bars.map(({ net }) => (net < 0 ? loss! : gain!)) }];
  });
  protected readonly format = computed(() => {
    const [language, currency] = [this.language(), this.currency()];
    return (amount: number) => kstcurrency(amount, language, true, currency);
  });

  constructor() {
    onRootEvent('app:orientationchange', ({ orientation }) => this.turned.set(orientation === 'landscape'));
    effect(() => {
      const query = this.query();
      if (this.sideways() && query) {
        void this.histogram.load({ ...query, raggruppamento: this.period() });
      }
    });
  }

  protected open(bar: HistogramBar): void {
    const parameters: BarParameters = { bar, currency: this.currency() };
    void this.modals.show(
      () => import('./histogram-detail').then((m) => m.HistogramDetail),
      parameters,
      SHEET,
    );
  }
}
