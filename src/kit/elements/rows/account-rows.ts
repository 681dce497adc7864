import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DetailRow, DetailRows } from './detail-rows';

/** `detail-rows` for an account: amounts are stars while the customer hides balances. */
@Component({
  selector: 'account-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DetailRows],
  template: '<detail-rows [rows]="shown()" />',
  styles: ':host { display: block; }',
})
export class AccountRows {
  readonly rows = input.required<readonly DetailRow[]>();

  protected readonly shown = computed(() =>
    this.rows().map((row) => (row.format === 'amount' ? { ...row, secret: true } : row)),
  );
}
