import { Injectable, inject } from '@angular/core';
import { SmartOtp, SmartOtpOperations } from '@/device/smart-otp';
import { APP_CONSTS } from '../app-consts';
import { Endpoint } from '../http/endpoint';
import { MayBeDone } from '../session/carried-out';
import { GlobalServices } from '../session/global-services';
import { StorageService } from '../storage/storage-service';
import { IstitutoService } from '../texts/istituto-service';
import { LanguageService } from '../texts/language-service';
import { buildAccountSmartOTP } from '../utility/utility';

/** Storage key of the account whose smart OTP is active on this phone. */
export const SMART_OTP_ON_DEVICE = 'smartOtpAttivoSuDevice';

interface Answer {
  readonly resultCode?: string;
  readonly otp?: string;
  /** Needed for the activation, besides the code from the SMS. */
  readonly transactionData?: string;
}

/** The smart OTP's library has refused an operation, has failed, or is missing. */
export class SmartOtpRefusal extends Error {
  constructor(
    readonly operation: keyof SmartOtpOperations,
    readonly resultCode: string,
    /** One-time password. The library may return one even for a wrong PIN ("DECRYPTION_ERROR"). */
    readonly otp?: string,
  ) {
    // The message is a text key.
    super(`pluginSmartOtp.message.${resultCode}`);
  }
}

function read(text: unknown): Answer {
  try {
    const answer: unknown = JSON.parse(`${text}`);
    return typeof answer === 'object' && answer ? answer : {};
  } catch {
    return {};
  }
}

/** The smart OTP on this phone. If its library refuses an operation, the call rejects with a `SmartOtpRefusal`. */
@Injectable({ providedIn: 'root' })
export class SmartOTPServices {
  private readonly endpoint = inject(Endpoint);
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly global = inject(GlobalServices);
  private readonly istituto = inject(IstitutoService);
  private readonly languages = inject(LanguageService);
  private readonly library = inject(SmartOtp);
  private readonly storage = inject(StorageService);

  /** Server address that the library was last given. */
  private address = '';

  /** The account whose smart OTP is active on this phone, as far as the app has noted it. */
  async accountOnDevice(): Promise<string | undefined> {
    const record = await this.storage.getItem<{ readonly account?: string }>(SMART_OTP_ON_DEVICE);
    return record?.account || undefined;
  }

  /** Smart OTP account of the customer who is logged in or logging in. */
  accountOf(): string {
    return buildAccountSmartOTP(this.global.username(), this.istituto.getAbi());
  }

  /** Whether the account's operations are approved on this phone. By default the account is the customer's. */
  async isHere(account = this.accountOf()): Promise<boolean> {
    return (await this.accountOnDevice()) === account && (await this.isSCOtpActiveOnDevice(account));
  }

  async isSCOtpActiveOnDevice(account: string): Promise<boolean> {
    return (await this.call('isSCOtpActiveOnDevice', account)) === true;
  }

  /** Resolves once logins and orders can be approved on this phone. */
  async activate(account: string, pin: string, smsCode: string): Promise<void> {
    const { transactionData = '' } = await this.done('getActivationQRCode', account, smsCode);
    await this.done('activateDevice', account, pin, smsCode, transactionData);
    await this.note(account);
  }

  /** Remembers the account whose smart OTP is active on this phone, because the library doesn't tell. */
  async note(account: string): Promise<void> {
    await this.storage.setItem(SMART_OTP_ON_DEVICE, { account });
  }

  async deactivate(account: string): Promise<void> {
    await this.call('disableSCOtpFromDevice', account);
    await this.storage.removeItem(SMART_OTP_ON_DEVICE);
  }

  /** The library's message about the pending operation, or about the operation in a scanned code. */
  async getMessage(account: string, code?: string): Promise<string> {
    return `${await (code === undefined
      ? this.call('getPendingOperationAndMessage', account)
      : this.call('getOTPAndMessage', account, code))}`;
  }

  /** The one-time password that goes with the customer's approval or refusal of the message. */
  async getOtp(account: string, pin: string, message: string): Promise<string> {
    return `${await this.call('getOTPWithMessageCheck', account, pin, message)}`;
  }

  async closeOperation(account: string, isConfirmed: boolean, otp: string): Promise<void> {
    await this.done('closeOperation', account, isConfirmed, otp);
  }

  /**
   * Replaces the present `pin` with the new one that the bank has sent in `payload`. If the last step fails, it rejects
   * with `MayBeDone`, because the new PIN may already be valid.
   */
  async changePin(account: string, pin: string, payload: string): Promise<void> {
    await this.call('getOtp', account, pin, payload);
    await this.done('confirmChangePin', account).catch(() => {
      throw new MayBeDone();
    });
  }

  async registerDeviceToken(account: string, registrationId: string): Promise<void> {
    await this.call('registerDeviceToken', account, registrationId);
  }

  private async done<Name extends keyof SmartOtpOperations>(
    operation: Name,
    ...values: SmartOtpOperations[Name]
  ): Promise<Answer> {
    const answer = read(await this.call(operation, ...values));
    if (!answer.resultCode) throw new SmartOtpRefusal(operation, 'GENERAL_ERROR');
    return answer;
  }

  private async call<Name extends keyof SmartOtpOperations>(
    operation: Name,
    ...values: SmartOtpOperations[Name]
  ): Promise<unknown> {
    if (!this.library.available) throw new SmartOtpRefusal(operation, 'SERVICE_NOT_ACTIVE');
    const { smartOtpUrl } = this.endpoint.getCurrentEndpoint();
    try {
      if (this.address !== smartOtpUrl) {
        await this.languages.loadParts(['kastrel-authenticators']);
        await this.library.call('setUrlAndKey', smartOtpUrl, this.env.chiaveSmartOtp);
        this.address = smartOtpUrl;
      }
      const answer = await this.library.call(operation, ...values);
      // The library may also resolve with an error code.
      if ((read(answer).resultCode || 'SUCCESS') !== 'SUCCESS') throw answer;
      return answer;
    } catch (refusal) {
      const { resultCode = 'GENERAL_ERROR', otp } = read(refusal);
      throw new SmartOtpRefusal(operation, resultCode, otp);
    }
  }
}
