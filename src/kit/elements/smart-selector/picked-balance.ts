import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GlobalServices } from '@/core/session/global-services';
import type { Saldo } from '@/core/session/types';
import { MainAmount } from '../main-amount/main-amount';

/** One of an account's two balances, or a plain amount, in large figures. */
@Component({
  selector: 'picked-balance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MainAmount, TranslatePipe],
  template: `
    @if (balance(); as balance) {
      <small>{{ label() || balance.label | translate }}</small>
      @if (mostraSaldo()) {
        <main-amount [amount]="balance.amount" [currency]="balance.divisa" />
      } @else {
        <strong class="main-amount">******</strong>
      }
    } @else {
      <small>{{ label() || standard() | translate }}</small>
      @if (saldo() === undefined) {
        <div class="main-amount waiting" aria-hidden="true">nnnnnnn</div>
      } @else {
        <strong class="main-amount">-</strong>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      max-width: 100%;
    }
  `,
})
export class PickedBalance {
  /** Undefined while loading, null if there is none. */
  readonly saldo = input.required<Saldo | number | null | undefined>();
  /** Shows the available balance instead of the book balance. An account with only one of them shows that one. */
  readonly disponibile = input(false, { transform: booleanAttribute });
  /** Text key that names the amount, if it isn't a balance. */
  readonly label = input('');

  protected readonly mostraSaldo = inject(GlobalServices).mostraSaldo;
  protected readonly standard = computed(() =>
    this.disponibile() ? 'bonifico.saldoDisponibile' : 'generic.saldoContabile',
  );
  protected readonly balance = computed(() => {
    const saldo = this.saldo();
    if (typeof saldo === 'number') {
      return { label: '', amount: saldo, divisa: 'EUR' };
    }
    const { saldoDisponibile, saldoContabile, divisa } = saldo ?? {};
    const available = { label: 'bonifico.saldoDisponibile', amount: saldoDisponibile!, divisa };
    const book = { label: 'generic.saldoContabile', amount: saldoContabile!, divisa };
    return (this.disponibile() ? [available, book] : [book, available]).find(({ amount }) => amount != null);
  });
}
