import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { Platform } from '@/device/platform';
import { preloginSettings } from '@/core/session/bank-parameters';
import { LanguageService } from '@/core/texts/language-service';
import { phonePortraitOutline } from '@/kit/elements/icon/start-icons';
import { APPROVAL_SETTINGS } from '@/orders/authenticator/approval-settings';
import { RequestMode, VadereDadudServices } from '@/orders/authenticator/vadere-dadud-services';
import { PushNotificationServices } from '../../pushnotification/push-notification-services';
import { LoginElements } from '../login-elements';
import { PreloginLoad } from '../prelogin-load';
import { OfflineApproval } from './offline-approval';

/** What the login page does on a phone that holds a token, whoever's it is. */
@Injectable({ providedIn: 'root' })
export class PhoneStart {
  private readonly elements = inject(LoginElements);
  private readonly languages = inject(LanguageService);
  private readonly push = inject(PushNotificationServices);
  private readonly requests = inject(VadereDadudServices);

  private readonly mode = signal<RequestMode | undefined>(undefined);
  /** Takes the place of the login: without a connection nobody gets in, but a scanned code can be approved. */
  readonly insteadOfLogin = computed(() => (this.mode() === 'qrcode' ? OfflineApproval : undefined));

  constructor() {
    const look = () => void this.look();
    addEventListener('online', look);
    addEventListener('offline', look);
    inject(Platform).onResume(look);
    // Also when the bank's settings arrive.
    const settings = preloginSettings(APPROVAL_SETTINGS);
    effect(() => {
      settings();
      untracked(look);
    });
    // The bank's settings say which service sends the notifications.
    const { isAnswered } = inject(PreloginLoad);
    effect(() => isAnswered() && untracked(() => void this.push.init(true)));
  }

  async begin(): Promise<void> {
    await this.languages.loadParts(['kastrel-authenticators']);
    await this.look();
  }

  async look(): Promise<void> {
    const mode = await this.requests.modeNow();
    this.mode.set(mode);
    const run = async () => {
      if (await this.requests.processRecuperaOperazione(mode!)) await this.push.renew();
    };
    const tile = { label: 'vadereDadud.icona', icon: phonePortraitOutline, run };
    // Without a connection the offer stands in the place of the login.
    this.elements.ofSmartOtp.set(mode && (mode === 'qrcode' ? [] : [tile]));
  }
}
