import { Injectable, inject } from '@angular/core';
import { FingerprintService, SecretUse, Secrets } from '@/core/authenticators/fingerprint-service';
import { NotifyService } from '@/kit/overlays/notify-service';

/** Unlocks the saved secrets by face or fingerprint. */
@Injectable({ providedIn: 'root' })
export class SecretUnlock {
  private readonly fingerprint = inject(FingerprintService);
  private readonly notify = inject(NotifyService);

  /**
   * Resolves with undefined if the customer cancels, or if the secret is gone: a popup then asks them to save it again.
   * Rejects with a text key if the sensor fails.
   */
  async unlock(use: SecretUse): Promise<Secrets | undefined> {
    const unlocked = await this.fingerprint.leggi();
    if (unlocked === 'cancelled') return undefined;
    if (unlocked === 'failed') throw 'MSG-ERRORE.ERRORE_RECUPERO_CREDENZIALI_DA_BIOMETRIA';
    if (typeof unlocked === 'object' && unlocked.secrets[use]) return unlocked.secrets;
    await this.fingerprint.rimuoviCompletamenteFingerprint();
    await this.notify.showAlertErrore('ALERT.WARNING_TITLE', 'fingerprint.alert.redoEnrollment');
    return undefined;
  }
}
