import { ChangeDetectionStrategy, Component, booleanAttribute, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForwardOutline } from 'ionicons/icons';
import { LoadingService } from '@/core/async/loading-service';
import { Profile } from '@/core/session/profile';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { ModalService } from '@/kit/overlays/modal-service';
import type { Rapporto } from '@/core/session/types';
import type { Anagrafe } from './dettagli-conto';

/** Link from a list to the details of its account. */
@Component({
  selector: 'link-dettagli-conto',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  template: `
    <button type="button" class="link" (click)="dettagliConto()">
      {{ texts() + '.dettagliConto' | translate }}
      <core-icon [icon]="icon" />
    </button>
  `,
})
export class LinkDettagliConto {
  readonly account = input.required<Rapporto>();
  /** Prefix of the list's text keys. */
  readonly texts = input('saldomovimenti');
  /** Shows branch, address and BIC in the details, too. */
  readonly conAgenzia = input(false, { transform: booleanAttribute });

  private readonly profile = inject(Profile);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  protected readonly icon = chevronForwardOutline;

  protected async dettagliConto(): Promise<void> {
    const account = this.account();
    // If branch and address can't be read, the details open without them.
    const anagrafe = this.conAgenzia()
      ? ((await this.loading.during(this.profile.getProfiloAnagrafe<Anagrafe>()).catch(() => null)) ?? {})
      : undefined;
    await this.modals.show(() => import('./dettagli-conto').then((m) => m.DettagliConto), {
      ...account,
      anagrafe,
      texts: this.texts(),
    });
  }
}
