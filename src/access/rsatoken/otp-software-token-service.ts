import { Injectable, inject } from '@angular/core';
import { Passcode, RsaToken, SoftToken } from '@/device/rsa-token';
import { transactionText } from './transaction-text';

export { isSameSerial } from '@/core/authenticators/token-software';

/** The software tokens on this phone. Unless stated otherwise, the methods reject if the library fails. */
@Injectable({ providedIn: 'root' })
export class OtpSoftwareTokenService {
  private readonly library = inject(RsaToken);

  /** Empty if this phone can't hold any tokens. */
  async getTokenList(): Promise<readonly SoftToken[]> {
    return this.library.available ? ((await this.library.call('getTokenList')) ?? []) : [];
  }

  async hasInstalledToken(): Promise<boolean> {
    return (await this.getTokenList()).length > 0;
  }

  get available(): boolean {
    return this.library.available;
  }

  getDeviceID(): Promise<string> {
    return this.library.call('getDeviceID');
  }

  async deleteToken({ serialNumber }: SoftToken): Promise<void> {
    await this.library.call('deleteToken', { serialNumber });
  }

  async importTokenFromCtkip(url: string, authCode: string): Promise<void> {
    await this.library.call('importTokenFromCtkip', { url, authCode, allowUntrustedCert: false });
  }

  importTokenFromData(filePath: string, password: string): Promise<string> {
    return this.library.call('importTokenFromData', { filePath, password });
  }

  generatePasscode(token: SoftToken, pin: string): Promise<Passcode> {
    return this.library.call('generatePasscode', { InfoOtpToken: token, pin });
  }

  generateNextPasscode(token: SoftToken, pin: string): Promise<Passcode> {
    return this.library.call('generateNextPasscode', { InfoOtpToken: token, pin });
  }

  /** False if the library can't tell. */
  async supportsTransactionSigning({ serialNumber }: SoftToken): Promise<boolean> {
    const answer = this.library.call('supportsTransactionSigning', { tokenSerialNumber: serialNumber });
    return !!(await answer.catch(() => false));
  }

  /** The text of the operation that the customer is asked to approve. */
  async describe(tdpDataText: string): Promise<string> {
    return transactionText(await this.library.call('getTDPRawData', { tdpDataText }));
  }

  /** The long signature is sent to the bank's authentication hub, the short one can be typed. */
  sign(tdpPINText: string, tdpDataText: string, isLong = false): Promise<string> {
    const operation = isLong ? 'getTDPDataLongSignature' : 'getTDPDataSignature';
    return this.library.call(operation, { tdpPINText, tdpDataText });
  }
}
