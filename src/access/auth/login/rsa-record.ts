import { Injectable, inject } from '@angular/core';
import { TokenSoftware } from '@/core/authenticators/token-software';
import { AuditingServices } from '@/core/session/auditing-services';
import { GlobalServices } from '@/core/session/global-services';
import { StorageService } from '@/core/storage/storage-service';
import { IstitutoService } from '@/core/texts/istituto-service';

const SERIAL = 'tokenSerialNumberS44';
const FORCED = 'FORZATA_SCRITTURA_TOKENSERIALNUMBERS44';

/** Stores the serial number of the customer's RSA token on this phone, from one login to the next. */
@Injectable({ providedIn: 'root' })
export class RsaRecord {
  private readonly auditing = inject(AuditingServices);
  private readonly global = inject(GlobalServices);
  private readonly istituto = inject(IstitutoService);
  private readonly phone = inject(TokenSoftware);
  private readonly storage = inject(StorageService);

  /** Resolves with true if the gateway needn't notify another phone. */
  async keep(): Promise<boolean> {
    await this.storage.setItem(SERIAL, this.global.tokenSerialNumber()).catch(() => undefined);
    return this.phone.setParamOfflineS44();
  }

  /** Stores the serial number if an older version of the app hasn't. */
  async complete(): Promise<void> {
    const serial = this.global.tokenSerialNumber();
    if (!serial || (await this.storage.getItem(SERIAL))) return;
    await this.storage.setItem(SERIAL, serial).catch(() => undefined);
    this.auditing.logAuditing(FORCED, {
      codiceIstituto: this.istituto.getCodiceIstituto(),
      codiceUtente: this.global.credenziali().username,
      esito: 'OK',
      informazioniNonStrutturate: `Forzata la scrittura sul local storage del tokenSerialNumberS44: ${serial}`,
    });
  }
}
