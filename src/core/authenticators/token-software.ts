import { Injectable, inject } from '@angular/core';
import { RsaToken, SoftToken } from '@/device/rsa-token';
import type { Query } from '../http/base-api';
import { GlobalServices } from '../session/global-services';
import { StorageService } from '../storage/storage-service';
import { logError } from '../utility/log-error';

/** Holds the user code of whose RSA token is on this phone. */
export const RSA_ON_DEVICE = 'rsaAttivoSuDevice';
/** False once the customer has switched notifications on, true once he has switched them off. */
export const SWITCHED_OFF = 'notifiche-disattivate-da-impostazioni-per-login';

const UNREADABLE = 'The software token of this phone could not be read';

/** A serial number may have zeros in front. */
export const isSameSerial = (one?: string | number | null, other?: string | number | null) =>
  one != null && other != null && `${one}`.trim() !== '' && Number(one) === Number(other);

/** Whether the customer's RSA token is on this phone, and what the server is told of it. */
@Injectable({ providedIn: 'root' })
export class TokenSoftware {
  private readonly global = inject(GlobalServices);
  private readonly library = inject(RsaToken);
  private readonly storage = inject(StorageService);

  /** The customer's, wherever it stands among those of this phone. Rejects when the library fails. */
  async find(): Promise<SoftToken | undefined> {
    const serial = this.global.tokenSerialNumber();
    return (await this.getTokenList()).find(({ serialNumber }) => isSameSerial(serialNumber, serial));
  }

  /** Notifications reach a phone through the customer whose token it holds. */
  async noteOwner(codiceUtente?: string): Promise<void> {
    await (
      codiceUtente
        ? this.storage.setItem(RSA_ON_DEVICE, codiceUtente)
        : this.storage.removeItem(RSA_ON_DEVICE)
    ).catch((error: unknown) => logError('Whose token is on this phone could not be noted', error));
  }

  /** The phone notifies somebody else, and no token on it is this customer's. */
  async isOfAnother(): Promise<boolean> {
    const owner = await this.storage.getItem(RSA_ON_DEVICE);
    if (!owner || owner === this.global.username()) return false;
    const own = await this.find().catch((error: unknown) => logError(UNREADABLE, error));
    return !own;
  }

  /** True when the server need not notify the phone that holds the token: it is this one. */
  async setParamOfflineS44(): Promise<boolean> {
    if (!this.global.schemaS44()) return false;
    try {
      const [first] = await this.getTokenList();
      if (!first || !this.global.prelogin().rsaPushKaleyra) return !!first;
      return (
        isSameSerial(first.serialNumber, this.global.tokenSerialNumber()) &&
        (await this.storage.getItem(SWITCHED_OFF)) === false
      );
    } catch (error) {
      logError(UNREADABLE, error);
      return false;
    }
  }

  /** For the question how an order is approved. The token of this phone signs what the server hands out at once. */
  async queryOfOrder(): Promise<Query> {
    const [offline, owner] = await Promise.all([
      this.setParamOfflineS44(),
      this.storage.getItem(RSA_ON_DEVICE),
    ]);
    const isHere = this.global.prelogin().rsaPush && owner === this.global.username();
    return isHere ? { offline, eseguiInit: true } : { offline };
  }

  private async getTokenList(): Promise<readonly SoftToken[]> {
    return this.library.available ? ((await this.library.call('getTokenList')) ?? []) : [];
  }
}
