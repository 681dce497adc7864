import { Injectable, inject } from '@angular/core';
import { FingerprintService, SecretUse, Secrets } from '@/core/authenticators/fingerprint-service';
import { NotifyService } from '@/kit/overlays/notify-service';

/** Has the customer's face or finger unlock what he has kept. */
@Injectable({ providedIn: 'root' })
export class SecretUnlock {
  private readonly fingerprint = inject(FingerprintService);
  private readonly notify = inject(NotifyService);

  /**
   * Resolves with nothing when he cancels, or when the secret is gone: then a popup tells him to keep it anew.
   * Rejects with a text key when the sensor has failed.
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
