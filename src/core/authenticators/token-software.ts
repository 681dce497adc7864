import { Injectable, inject } from '@angular/core';
import { RsaToken, SoftToken } from '@/device/rsa-token';
import type { Query } from '../http/base-api';
import { GlobalServices } from '../session/global-services';
import { StorageService } from '../storage/storage-service';
import { logError } from '../utility/log-error';

/** Storage key of the user code whose RSA token is on this phone. */
export const RSA_ON_DEVICE = 'rsaAttivoSuDevice';
/** Storage key: false once the customer has switched notifications on, true once they have switched them off. */
export const SWITCHED_OFF = 'notifiche-disattivate-da-impostazioni-per-login';

const UNREADABLE = 'The software token of this phone could not be read';

/** Compares the numbers, because a serial number may have leading zeros. */
export const isSameSerial = (one?: string | number | null, other?: string | number | null) =>
  one != null && other != null && `${one}`.trim() !== '' && Number(one) === Number(other);

/** Tells whether the customer's RSA token is on this phone, and what to tell the server about it. */
@Injectable({ providedIn: 'root' })
export class TokenSoftware {
  private readonly global = inject(GlobalServices);
  private readonly library = inject(RsaToken);
  private readonly storage = inject(StorageService);

  /** The customer's token, if it is one of those on this phone. Rejects when the library fails. */
  async find(): Promise<SoftToken | undefined> {
    const serial = this.global.tokenSerialNumber();
    return (await this.getTokenList()).find(({ serialNumber }) => isSameSerial(serialNumber, serial));
  }

  /**
   * Remembers whose token is on this phone, because its notifications go to that customer. Without a user code, it
   * clears the stored one.
   */
  async noteOwner(codiceUtente?: string): Promise<void> {
    await (
      codiceUtente
        ? this.storage.setItem(RSA_ON_DEVICE, codiceUtente)
        : this.storage.removeItem(RSA_ON_DEVICE)
    ).catch((error: unknown) => logError("The owner of this phone's token could not be stored", error));
  }

  /** Whether this phone gets another customer's notifications, and this customer's token can't be found on it. */
  async isOfAnother(): Promise<boolean> {
    const owner = await this.storage.getItem(RSA_ON_DEVICE);
    if (!owner || owner === this.global.username()) return false;
    const own = await this.find().catch((error: unknown) => logError(UNREADABLE, error));
    return !own;
  }

  /**
   * Value of the server's parameter `offline`: true if the customer approves with an RSA token and this phone has one.
   * With `rsaPushKaleyra`, the first token must be theirs, and notifications must be on.
   */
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

  /**
   * Query parameters for asking how the customer approves an order. If the bank uses `rsaPush` and their token is on
   * this phone, `eseguiInit` makes the server send the data to sign at once.
   */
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
