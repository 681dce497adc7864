import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { IstogrammaQuery, Raggruppamento } from '@/domain/accounts/movimenti';
import { SaldoMovimentiServices } from '@/domain/accounts/saldo-movimenti-services';
import { CoreSegment, Segment } from '@/kit/fields/segment/core-segment';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { Loadable } from '@/kit/list/loadable';
import { ModalService } from '@/kit/overlays/modal-service';
import { onRootEvent } from '@/core/root-context';
import { GlobalServices } from '@/core/session/global-services';
import { HistogramBar, histogramBars } from './histogram-bars';
import type { BarParameters } from './histogram-detail';
import { MovementColumns } from './movement-columns';

/** The account and the filter of the list. */
export type HistogramQuery = Omit<IstogrammaQuery, 'raggruppamento'>;

/**
 * Income and expenses by day, week or month. The chart replaces the component's content while the phone is held
 * sideways. If it can't be loaded, the content stays and a message says so.
 */
@Component({
  selector: 'movement-histogram',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSegment, MovementColumns, TranslatePipe],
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
  private readonly modals = inject(ModalService);
  private readonly global = inject(GlobalServices);
  private readonly language = inject(TranslateService).currentLang;

  private readonly turned = signal(false);
  /** Only some banks let screens turn. */
  protected readonly sideways = computed(() => this.turned() && this.global.prelogin().enableLandscapePage);
  protected readonly period = signal<Raggruppamento>('GIORNI');
  protected readonly periods: readonly Segment<Raggruppamento>[] = [
    { id: 'GIORNI', label: 'saldomovimenti.periodiIstogramma.giorni' },
    { id: 'SETTIMANE', label: 'saldomovimenti.periodiIstogramma.settimane' },
    { id: 'MESI', label: 'saldomovimenti.periodiIstogramma.mesi' },
  ];

  protected readonly histogram = new Loadable(async (query: IstogrammaQuery) =>
    histogramBars(await this.services.getIstogramma(query), this.language()),
  );

  constructor() {
    onRootEvent('app:orientationchange', ({ orientation }) => this.turned.set(orientation === 'landscape'));
    effect(() => {
      const query = this.query();
      if (this.sideways() && query) {
        void this.histogram.begin({ ...query, raggruppamento: this.period() });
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
