import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { KastrelChart } from '@/kit/elements/chart/kastrel-chart';
import { formatDate } from '@/core/formats/dates';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { KastrelCoreConsts } from '@/kit/elements/chart/kastrel-core-consts';
import { GlobalServices } from '@/core/session/global-services';
import { trendColumns } from '../trend-columns';

/** Chart of an account's monthly balances; hidden if the account has none. */
@Component({
  selector: 'pfm-last-movements-chart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KastrelChart],
  template: `
    @if (!saldo() || months().length) {
      <kastrel-chart
        kind="column"
        label="home.andamentoSaldoLabelGrafico"
        height="8.25rem"
        [categories]="months()"
        [series]="series()"
        [format]="amount()"
        [masked]="!mostraSaldo()"
      />
    }
  `,
})
export class PfmLastMovementsChart {
  /** Balance by day, the latest first. Undefined while loading. */
  readonly saldo = input.required<Readonly<Record<string, number>> | undefined>();
  readonly divisa = input<string>();
  readonly bicolore = input(false);

  private readonly language = inject(TranslateService).currentLang;
  protected readonly mostraSaldo = inject(GlobalServices).mostraSaldo;

  private readonly columns = computed(() => trendColumns(this.saldo() ?? {}));
  protected readonly months = computed(() =>
    this.columns().map(({ day }) => formatDate(day, this.language(), 'MMM')),
  );
  protected readonly series = computed(
    () => this.saldo() && [{ values: this.columns().map(({ balance }) => balance), colors: this.colors() }],
  );
  protected readonly amount = computed(() => {
    const [language, divisa] = [this.language(), this.divisa()];
    return (balance: number) => kstcurrency(balance, language, true, divisa);
  });

  private colors(): string[] {
    const { months, brand, negative } = KastrelCoreConsts.COLOR_SETS;
    return this.columns().flatMap(({ day, balance }) =>
      this.bicolore() ? (balance < 0 ? negative : brand)() : months()[Number(day.slice(5, 7)) - 1]!,
    );
  }
}
