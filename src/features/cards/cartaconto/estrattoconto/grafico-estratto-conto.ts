import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ServerDate, formatDate } from '@/core/formats/dates';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { GlobalServices } from '@/core/session/global-services';
import { KastrelChart } from '@/kit/elements/chart/kastrel-chart';

export interface Balance {
  readonly data?: ServerDate;
  readonly importo?: string | null;
}

/** Chart of a card's balance from month to month. */
@Component({
  selector: 'grafico-estratto-conto',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KastrelChart, TranslatePipe],
  template: `
    <h2>{{ 'cartaconto.estrattoconto.saldi' | translate }}</h2>
    <kastrel-chart
      kind="column"
      label="cartaconto.estrattoconto.saldi"
      [categories]="months()"
      [series]="series()"
      [format]="euro"
      [masked]="!mostraSaldo()"
    />
  `,
  styles: `
    :host {
      display: block;
      margin-top: 12px;
      padding: 12px var(--kst-gap);
      border: 1px solid var(--kst-line);
      border-radius: var(--kst-radius);
      background: var(--kst-surface);
    }

    h2 {
      margin: 0;
      font-size: var(--kst-text);
      font-weight: var(--kst-weight-strong);
    }
  `,
})
export class GraficoEstrattoConto {
  readonly datiGrafico = input.required<readonly Balance[]>();

  private readonly language = inject(TranslateService).currentLang;
  protected readonly mostraSaldo = inject(GlobalServices).mostraSaldo;
  protected readonly months = computed(() =>
    this.datiGrafico().map(({ data }) => formatDate(data, 'it', 'MM/yyyy')),
  );
  protected readonly series = computed(() => [
    // Gives NaN for a missing amount, so that the chart doesn't show it as zero.
    { values: this.datiGrafico().map(({ importo }) => parseFloat(`${importo}`)) },
  ]);
  protected readonly euro = (balance: number) => kstcurrency(balance, this.language());
}
