import { Injectable, inject } from '@angular/core';
import {
  FingerprintService,
  SECRET_KEYS,
  Secret,
  SecretUse,
} from '@/core/authenticators/fingerprint-service';
import { StorageService } from '@/core/storage/storage-service';
import { logError } from '@/core/utility/log-error';
import { NotifyService } from '@/kit/overlays/notify-service';

/** The PIN of the smart OTP approves logins and orders. */
const USES: readonly SecretUse[] = ['loginstrong', 'dispo'];

/**
 * The PIN of the smart OTP may be stored behind face or fingerprint recognition. When the customer changes the PIN, the
 * stored one is stale.
 */
@Injectable({ providedIn: 'root' })
export class KeptPins {
  private readonly fingerprint = inject(FingerprintService);
  private readonly notify = inject(NotifyService);
  private readonly storage = inject(StorageService);

  /**
   * Resolves with false if the customer wanted to store the new PIN, but storing it failed and the old one was removed.
   */
  async replace(pin: string): Promise<boolean> {
    const kept: Partial<Record<SecretUse, Secret>> = {};
    for (const use of USES) {
      if (await this.fingerprint.getImpostazioniFingerprint(use)) {
        const code = await this.storage.getItem<string>(SECRET_KEYS.kept(use));
        kept[use] = { code: code ?? '', value: pin };
      }
    }
    if (!Object.keys(kept).length) return true;
    const choice = await this.notify.choose('fingerprint.title.modifica', '', {
      cancella: 'fingerprint.buttons.cancella',
      modifica: 'fingerprint.buttons.modifica',
    });
    if (choice === 'modifica' && (await this.write(kept))) return true;
    await this.fingerprint.rimuoviCompletamenteFingerprint();
    return choice !== 'modifica';
  }

  private async write(secrets: Partial<Record<SecretUse, Secret>>): Promise<boolean> {
    try {
      return await this.fingerprint.scrivi(secrets);
    } catch (error) {
      logError('The new PIN could not be stored', error);
      return false;
    }
  }
}
