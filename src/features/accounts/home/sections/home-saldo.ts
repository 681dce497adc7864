import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { eyeOffOutline, eyeOutline } from 'ionicons/icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { SmartSelector } from '@/kit/elements/smart-selector/smart-selector';
import { GlobalServices } from '@/core/session/global-services';
import { AccountRender } from '@/domain/accounts/account-render';
import { balanceDetails } from '../balance-details';
import { HomeData } from '../home-data';
import { NoAccount } from '../no-account';
import { LoadState } from '@/kit/list/load-state';

/** The selected account and its balance. */
@Component({
  selector: 'home-saldo',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, NoAccount, LoadState, SmartSelector, TranslatePipe],
  templateUrl: '../templates/home-saldo.html',
  styleUrl: '../templates/home-saldo.css',
})
export class HomeSaldo {
  protected readonly data = inject(HomeData);
  protected readonly mostraSaldo = inject(GlobalServices).mostraSaldo;
  protected readonly render = inject(AccountRender).smartSelectorRender;
  protected readonly icons = { eyeOffOutline, eyeOutline };

  /** Undefined while the balance is loading. */
  protected readonly extraDetails = computed(() => {
    const { balance, settings } = this.data;
    if (balance.failed() || settings()?.mostraDettagliSaldo === false) {
      return [];
    }
    const saldo = balance.value();
    return saldo && balanceDetails(saldo);
  });

  /** Hides or shows account balances in the whole app. */
  protected toggleMostraNascondiSaldo(): void {
    this.mostraSaldo.update((shown) => !shown);
  }
}
