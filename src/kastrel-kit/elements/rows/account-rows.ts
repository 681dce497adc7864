import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DetailRow, DetailRows } from './detail-rows';
import { GlobalServices } from '../../../kastrel-core/session/global-services';

/** `detail-rows` that tell about an account: while the customer keeps balances hidden, so are their amounts. */
@Component({
  selector: 'account-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DetailRows],
  template: '<detail-rows [rows]="shown()" />',
  styles: ':host { display: block; }',
})
export class AccountRows {
  readonly rows = input.required<readonly DetailRow[]>();

  private readonly mostraSaldo = inject(GlobalServices).mostraSaldo;
  protected readonly shown = computed(() =>
    this.mostraSaldo()
      ? this.rows()
      : this.rows().map((row) =>
          row.format === 'amount' ? { ...row, format: 'text' as const, value: row.value && '******' } : row,
        ),
  );
}
