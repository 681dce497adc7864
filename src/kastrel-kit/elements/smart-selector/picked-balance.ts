import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KstcurrencyPipe } from '../../../kastrel-core/formats/kstcurrency';
import { GlobalServices } from '../../../kastrel-core/session/global-services';
import type { Saldo } from '../../../kastrel-core/session/types';

/** One of an account's two balances in large figures, the other below; or a plain amount. */
@Component({
  selector: 'picked-balance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KstcurrencyPipe, TranslatePipe],
  template: `
    @for (balance of balances(); track $index) {
      @let amount = mostraSaldo() ? (balance.amount | kstcurrency: true : balance.divisa) : '******';
      @if ($first) {
        <small>{{ balance.label | translate }}</small>
        <strong [class.negative]="mostraSaldo() && balance.amount < 0">{{ amount }}</strong>
      } @else {
        <small>{{ balance.label | translate }} {{ amount }}</small>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 2px;
    }

    small {
      color: var(--kst-ink-soft);
      font-size: 0.875rem;
    }

    strong {
      font-size: min(1.75rem, 10vw);
      font-variant-numeric: tabular-nums;
      line-height: 1.15;
      overflow-wrap: anywhere;
    }

    .negative {
      color: var(--kst-negative);
    }
  `,
})
export class PickedBalance {
  readonly saldo = input.required<Saldo | number | null | undefined>();
  /** The available balance goes before the book balance. */
  readonly disponibile = input(false, { transform: booleanAttribute });
  readonly single = input(false, { transform: booleanAttribute });

  protected readonly mostraSaldo = inject(GlobalServices).mostraSaldo;
  protected readonly balances = computed(() => {
    const saldo = this.saldo();
    if (typeof saldo === 'number') {
      return [{ label: '', amount: saldo, divisa: 'EUR' }];
    }
    const { saldoDisponibile, saldoContabile, divisa } = saldo ?? {};
    const available = { label: 'bonifico.saldoDisponibile', amount: saldoDisponibile!, divisa };
    const book = { label: 'generic.saldoContabile', amount: saldoContabile!, divisa };
    return (this.disponibile() ? [available, book] : [book, available])
      .filter(({ amount }) => amount != null)
      .slice(0, this.single() ? 1 : 2);
  });
}
