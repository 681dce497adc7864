import { Injectable, inject } from '@angular/core';
import { HubToken, PendingOperationServices } from '@/core/session/pending-operation-services';
import { isInDoubt } from '@/core/session/carried-out';
import { logError } from '@/core/utility/log-error';
import { Authenticator, MAY_HAVE_ARRIVED } from '@/orders/authenticator/authenticator';
import type { PendingRequest } from '@/orders/authenticator/pending-request';
import { OtpSoftwareTokenService, isSameSerial } from './otp-software-token-service';

const TEXTS = 'vadereDadudPSD2';
/** Minimum time between the request to the token and the response to the hub. */
const ANSWER_MS = 1000;
const WINDOW: Authenticator['texts'] = {
  title: 'recupera-operazione-s44.richiesta.title',
  access: 'recupera-operazione-s44.richiesta.descrizione',
  pin: 'recupera-operazione-s44.richiesta.inserisciCodicePin',
  refuse: 'recupera-operazione-s44.richiesta.btnRifiuta',
  confirm: 'recupera-operazione-s44.richiesta.btnConferma',
  confirmed: 'recupera-operazione-s44.approvazione.title',
  goOn: 'recupera-operazione-s44.approvazione.descrizione',
  close: 'recupera-operazione-s44.approvazione.btnOkAccessoConfermato',
};
const LOGIN: PendingRequest = { isOrder: false, text: '', rows: [], message: '' };

/** For `catch`: replaces the failure with a text key. */
const say = (reason: string) => (failure: unknown) => {
  throw isInDoubt(failure) ? MAY_HAVE_ARRIVED : `${TEXTS}.${reason}`;
};

/** Approves requests that are pending at the bank: a login with a passcode of the token, an order with a signature. */
@Injectable({ providedIn: 'root' })
export class RsaApproval {
  private readonly hub = inject(PendingOperationServices);
  private readonly tokens = inject(OtpSoftwareTokenService);

  /** `serial`: serial number of the token that a login requires; by default the first token on this phone. */
  for(serial?: string): Authenticator {
    return {
      texts: WINDOW,
      refusesWithoutPin: true,
      fetch: (payload) => this.fetch(payload),
      answer: (request, pin, isYes) => this.answer(request, pin, isYes, serial),
      getOtp: ({ message }, pin) => this.tokens.sign(pin, message).catch(say('payloadErrato')),
    };
  }

  /** `payload`: the data of an order, an empty text for a login. If undefined, the pending request is loaded. */
  private async fetch(payload?: string): Promise<PendingRequest> {
    if (payload !== undefined) return payload ? this.read(payload) : LOGIN;
    const waiting = await this.hub.getPendingOperation(await this.identify()).catch(say('getPendingError'));
    if (waiting?.otp) return LOGIN;
    if (!waiting?.payload) throw `${TEXTS}.noPendingOperation`;
    return this.read(waiting.payload);
  }

  /** Decodes the data of an order from Base64, because the token expects one character for each byte. */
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

  private async answer(
    { isOrder, message }: PendingRequest,
    pin: string,
    isYes: boolean,
    serial?: string,
  ): Promise<boolean> {
    if (!isYes) {
      void this.refuse();
      return true;
    }
    const pause = new Promise((resolve) => setTimeout(resolve, ANSWER_MS));
    const answer = isOrder
      ? { firma: await this.tokens.sign(pin, message, true).catch(say('payloadErrato')) }
      : { tokencode: await this.getPasscode(pin, serial), pin: null };
    await pause;
    await this.hub
      .confermaPendingOperation(await this.identify(), answer)
      .catch(say(isOrder ? 'sendFirmaError' : 'sendOtpError'));
    return true;
  }

  /** Requests that nobody approves expire, so the customer needn't wait until the bank has received the refusal. */
  private async refuse(): Promise<void> {
    try {
      await this.hub.annullaPendingOperation(await this.identify());
    } catch (error) {
      logError('The bank could not be notified of a refusal', error);
    }
  }

  private async getPasscode(pin: string, serial?: string): Promise<string> {
    const installed = await this.tokens.getTokenList().catch(say('noTokenSoftwareAvailable'));
    const token = installed.find(({ serialNumber }) => isSameSerial(serialNumber, serial)) ?? installed[0]!;
    const { passcode } = await this.tokens.generatePasscode(token, pin).catch(say('generazioneFallita'));
    return passcode;
  }

  /** The bank identifies the phone by a digest, and its first token by the serial number without leading zeros. */
  private async identify(): Promise<HubToken> {
    const [token] = await this.tokens.getTokenList().catch(say('noTokenSoftwareAvailable'));
    if (!token?.serialNumber) throw `${TEXTS}.noTokenSoftwareAvailable`;
    const [device, { md5 }] = await Promise.all([this.tokens.getDeviceID(), import('js-md5')]).catch(
      say('noTokenSoftwareAvailable'),
    );
    return { tipo: 'RSA', serialID: token.serialNumber.replace(/^0+/, ''), md5DeviceID: md5(device) };
  }
}
