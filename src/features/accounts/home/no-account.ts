import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HomeData } from './home-data';
import { LoadState } from '@/kit/list/load-state';

/** Shown instead of an account's data if the customer has no account, or if the accounts can't be loaded. */
@Component({
  selector: 'no-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadState, TranslatePipe],
  template: `
    <load-state [loadable]="parametri" />
    @if (parametri.value()) {
      {{ 'home.nessunConto' | translate }}
    }
  `,
})
export class NoAccount {
  protected readonly parametri = inject(HomeData).parametri;
}
