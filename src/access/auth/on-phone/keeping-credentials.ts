import { Injectable, inject } from '@angular/core';
import { FingerprintService } from '@/core/authenticators/fingerprint-service';
import { preloginSettings } from '@/core/session/bank-parameters';
import { SIGNATURE } from '@/core/session/credential-codes';
import { GlobalServices } from '@/core/session/global-services';
import { CredentialOffer } from '@/orders/authenticator/credential-offer';
import { LoginAttempt } from '../login/login-attempt';
import { LOGIN_SETTINGS } from '../login-settings';

/** Stores the credentials of this login for biometrics, if the customer agrees. */
@Injectable({ providedIn: 'root' })
export class KeepingCredentials {
  private readonly attempt = inject(LoginAttempt);
  private readonly fingerprint = inject(FingerprintService);
  private readonly offer = inject(CredentialOffer);
  private readonly global = inject(GlobalServices);
  private readonly settings = preloginSettings(LOGIN_SETTINGS);

  async run(): Promise<void> {
    const { password = '', pin } = this.attempt.credentials();
    const { wantsBiometrics } = this.attempt.way;
    if (wantsBiometrics === false || (await this.fingerprint.getImpostazioniFingerprint('login'))) return;
    const login = { code: 'PASSWORD', value: password };
    const secrets = pin ? { login, loginstrong: { code: 'OTP_PIN', value: pin } } : { login };
    if (!wantsBiometrics || !pin) {
      await this.offer.memorizza(secrets);
      return;
    }
    // The customer already agreed when they installed the token. The PIN of a smart OTP can also approve payments.
    const isForAll = this.global.schemaS55() && this.settings().salvaFingerCompleto;
    const dispo = { code: SIGNATURE, value: pin };
    await this.fingerprint.scrivi(isForAll ? { ...secrets, dispo } : secrets);
  }
}
