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

/** What the login page offers on a phone that holds a token, no matter which customer it belongs to. */
@Injectable({ providedIn: 'root' })
export class PhoneStart {
  private readonly elements = inject(LoginElements);
  private readonly languages = inject(LanguageService);
  private readonly push = inject(PushNotificationServices);
  private readonly requests = inject(VadereDadudServices);

  private readonly mode = signal<RequestMode | undefined>(undefined);
  /** Replaces the login while the phone is offline, if it can approve scanned codes: nobody can log in then. */
  readonly insteadOfLogin = computed(() => (this.mode() === 'qrcode' ? OfflineApproval : undefined));

  constructor() {
    const look = () => void this.look();
    addEventListener('online', look);
    addEventListener('offline', look);
    inject(Platform).onResume(look);
    // The bank's settings also decide what the phone can approve.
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
    // While the phone is offline, the button that replaces the login is enough.
    this.elements.ofSmartOtp.set(mode && (mode === 'qrcode' ? [] : [tile]));
  }
}
