import { Injectable, inject } from '@angular/core';
import { HubToken, PendingOperationServices } from '../kastrel-core/session/pending-operation-services';
import { logError } from '../kastrel-core/utility/log-error';
import type { Authenticator } from '../kastrel-orders/authenticator/authenticator';
import type { PendingRequest } from '../kastrel-orders/authenticator/pending-request';
import { OtpSoftwareTokenService } from './otp-software-token-service';

const TEXTS = 'vadereDadudPSD2';
const LOGIN: PendingRequest = { isOrder: false, text: '', rows: [], message: '' };

/** For `catch`: what went wrong, as a text key. */
const say = (reason: string) => () => {
  throw `${TEXTS}.${reason}`;
};

/** How the software token approves what waits at the bank: a login with its passcode, an order with a signature. */
@Injectable({ providedIn: 'root' })
export class RsaApproval implements Authenticator {
  private readonly hub = inject(PendingOperationServices);
  private readonly tokens = inject(OtpSoftwareTokenService);

  readonly refusesWithoutPin = true;

  /** `payload` are the data of an order, when they are known already; empty for a login. */
  async fetch(payload?: string): Promise<PendingRequest> {
    if (payload !== undefined) return payload ? this.read(payload) : LOGIN;
    const waiting = await this.hub.getPendingOperation(await this.identify()).catch(say('getPendingError'));
    if (waiting?.otp) return LOGIN;
    if (!waiting?.payload) throw `${TEXTS}.noPendingOperation`;
    return this.read(waiting.payload);
  }

  /** The data of an order, in Base64: the token takes each byte as a character. */
  private async read(payload: string): Promise<PendingRequest> {
    try {
      const message = atob(payload);
      const value = await this.tokens.describe(message);
      const rows = [{ label: `${TEXTS}.datiDellaDispositivaDaApprovare`, value }];
      return { isOrder: true, text: '', rows, message };
    } catch {
      throw `${TEXTS}.QRCODEerrato`;
    }
  }

  async answer({ isOrder, message }: PendingRequest, pin: string, isYes: boolean): Promise<boolean> {
    if (!isYes) {
      void this.refuse();
    } else if (isOrder) {
      const firma = await this.tokens.sign(pin, message, true).catch(say('payloadErrato'));
      await this.hub.confermaPendingOperation(await this.identify(), { firma }).catch(say('sendFirmaError'));
    } else {
      const tokencode = await this.getPasscode(pin);
      await this.hub
        .confermaPendingOperation(await this.identify(), { tokencode, pin: null })
        .catch(say('sendOtpError'));
    }
    return true;
  }

  /** What nobody approves lapses: the customer need not wait until the bank has heard of his no. */
  private async refuse(): Promise<void> {
    try {
      await this.hub.annullaPendingOperation(await this.identify());
    } catch (error) {
      logError('The bank has not heard of a refusal', error);
    }
  }

  getOtp({ message }: PendingRequest, pin: string): Promise<string> {
    return this.tokens.sign(pin, message).catch(say('payloadErrato'));
  }

  private async getPasscode(pin: string): Promise<string> {
    const [token] = await this.tokens.getTokenList().catch(say('noTokenSoftwareAvailable'));
    const { passcode } = await this.tokens.generatePasscode(token!, pin).catch(say('generazioneFallita'));
    return passcode;
  }

  /** The bank knows the phone by a digest, and its first token by the number without the zeros in front. */
  private async identify(): Promise<HubToken> {
    const [token] = await this.tokens.getTokenList().catch(say('noTokenSoftwareAvailable'));
    if (!token?.serialNumber) throw `${TEXTS}.noTokenSoftwareAvailable`;
    const [device, { md5 }] = await Promise.all([this.tokens.getDeviceID(), import('js-md5')]).catch(
      say('noTokenSoftwareAvailable'),
    );
    return { tipo: 'RSA', serialID: token.serialNumber.replace(/^0+/, ''), md5DeviceID: md5(device) };
  }
}
