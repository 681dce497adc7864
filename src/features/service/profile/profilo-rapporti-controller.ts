import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '@/core/navigation/navigation';
import { Profile } from '@/core/session/profile';
import { Rapporto } from '@/core/session/types';
import { CodeTextPipe } from '@/core/texts/code-text';
import { LinkDettagliConto } from '@/domain/accounts/link-dettagli-conto';
import { CollapseContainer } from '@/kit/elements/collapse/collapse-container';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ListNotice } from '@/kit/list/list-notice';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { ModalService } from '@/kit/overlays/modal-service';
import { groupAccounts } from './account-groups';
import { CustomerProfile } from './customer-profile';
import { ProfilePage } from './profile-page';

/** The customer's accounts, with the names that the customer has given them. */
@Component({
  selector: 'profilo-rapporti-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    CodeTextPipe,
    CollapseContainer,
    DetailRows,
    IonButton,
    LinkDettagliConto,
    ListNotice,
    ProfilePage,
    LoadState,
    TranslatePipe,
  ],
  templateUrl: 'templates/rapporti.html',
  styleUrl: 'templates/rapporti.css',
})
export class ProfiloRapportiController {
  private readonly customer = inject(CustomerProfile);
  private readonly modals = inject(ModalService);
  private readonly profile = inject(Profile);
  protected readonly navigation = inject(Navigation);

  protected readonly accounts = new Loadable(() => this.profile.getRapporti());
  protected readonly groups = computed(() => groupAccounts(this.accounts.value() ?? []));

  constructor() {
    void this.accounts.begin();
  }

  protected async impostaAlias(account: Rapporto): Promise<void> {
    const isSaved = await this.modals.show<boolean>(
      () => import('./alias-sheet').then((m) => m.AliasSheet),
      account,
      SHEET,
    );
    if (!isSaved) return;
    await Promise.all([this.accounts.load(), this.customer.readAccounts()]);
  }
}
