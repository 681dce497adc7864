import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { ItemList } from '@/kit/list/item-list';
import { ListEntry } from '@/kit/list/list-entry';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { onRootEvent } from '@/core/root-context';
import { HistogramBar } from './histogram-bars';

export interface BarParameters {
  readonly bar: HistogramBar;
  readonly currency?: string | null;
}

/**
 * The movements behind a column of the histogram. Closes when the customer turns the phone upright, because the
 * histogram closes, too.
 */
@Component({
  selector: 'histogram-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSheet, DetailRows, ItemList, TranslatePipe],
  template: `
    <core-sheet [label]="('saldomovimenti.periodo' | translate) + ': ' + bar.label">
      <div>
        <detail-rows [rows]="rows" />
        <item-list
          class="plain"
          emptyText="saldomovimenti.nessunRisultato"
          [items]="bar.movimenti"
          [entry]="entry"
        />
      </div>
    </core-sheet>
  `,
  styles: `
    div {
      padding: 0 var(--kst-gap) var(--kst-gap);
      overflow: auto;
    }
  `,
})
export class HistogramDetail {
  private readonly modal = inject<ModalRef<void, BarParameters>>(ModalRef);
  private readonly parameters = this.modal.parameters;
  protected readonly bar = this.parameters.bar;
  protected readonly rows = (['entrate', 'uscite'] as const).map((name): DetailRow => ({
    label: `saldomovimenti.${name}`,
    value: this.bar[name],
    format: 'amount',
    currency: this.parameters.currency,
  }));

  protected readonly entry = (movement: HistogramBar['movimenti'][number]): ListEntry => ({
    title: movement.descrizione,
    amount: movement.totale,
    income: Number(movement.totale) > 0,
    currency: this.parameters.currency,
  });

  constructor() {
    onRootEvent('app:orientationchange', ({ orientation }) => {
      if (orientation === 'portrait') this.modal.closeModal();
    });
  }
}
