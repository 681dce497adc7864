import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { phonePortraitOutline, scanOutline } from 'ionicons/icons';
import { LanguageService } from '@/core/texts/language-service';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { RequestMode, VadereDadudServices } from './vadere-dadud-services';

const ENTRIES: Readonly<Record<RequestMode, { readonly label: string; readonly icon: string }>> = {
  recupera: { label: 'vadereDadud.init-recupera-operazione.btnRecupera', icon: phonePortraitOutline },
  qrcode: { label: 'vadereDadud.init-recupera-operazione.btnApprova', icon: scanOutline },
  modal: { label: 'vadereDadud.icona', icon: phonePortraitOutline },
};

/**
 * Menu entry to approve a request that is pending for this phone's smart OTP, for example after a missed notification.
 */
@Component({
  selector: 'menu-request',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  imports: [CoreIcon, TranslatePipe],
  template: `
    @if (mode(); as mode) {
      <button type="button" (click)="requests.processRecuperaOperazione(mode)">
        <core-icon [icon]="entries[mode].icon" />
        <span>{{ entries[mode].label | translate }}</span>
      </button>
    }
  `,
})
export class MenuRequest {
  private readonly languages = inject(LanguageService);
  protected readonly requests = inject(VadereDadudServices);

  protected readonly entries = ENTRIES;
  /** Undefined while loading, if the bank hides the entry, or if the customer's smart OTP isn't on this phone. */
  protected readonly mode = signal<RequestMode | undefined>(undefined);

  constructor() {
    void this.look();
  }

  private async look(): Promise<void> {
    const mode = await this.requests.modeNow();
    if (mode) await this.languages.loadParts(['kastrel-authenticators']);
    this.mode.set(mode);
  }
}
