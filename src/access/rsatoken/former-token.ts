import { Injectable, inject } from '@angular/core';
import { SoftToken } from '@/device/rsa-token';
import { NotifyService } from '@/kit/overlays/notify-service';
import { OtpSoftwareTokenService } from './otp-software-token-service';

/** Asks the customer whether the token on this phone may be deleted to make room for a new one. */
@Injectable({ providedIn: 'root' })
export class FormerToken {
  private readonly notify = inject(NotifyService);
  private readonly tokens = inject(OtpSoftwareTokenService);

  /** "kept" if the customer refuses, undefined if there is no token. */
  async askFor(): Promise<SoftToken | 'kept' | undefined> {
    const [former] = await this.tokens.getTokenList();
    if (!former) return undefined;
    const isToGo = await this.notify.ask(
      'rsaToken.alert.WARNING_TITLE',
      'rsaToken.alert.message',
      'rsaToken.alert.conferma',
      'rsaToken.alert.annulla',
    );
    return isToGo ? former : 'kept';
  }
}
