import { Injectable, inject } from '@angular/core';
import { SoftToken } from '@/device/rsa-token';
import { NotifyService } from '@/kit/overlays/notify-service';
import { OtpSoftwareTokenService } from './otp-software-token-service';

/** A token that is on the phone already makes room for another one when the customer says so. */
@Injectable({ providedIn: 'root' })
export class FormerToken {
  private readonly notify = inject(NotifyService);
  private readonly tokens = inject(OtpSoftwareTokenService);

  /** "kept": there is no room. Undefined where there is no token. */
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
