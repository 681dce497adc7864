import { Injectable, inject } from '@angular/core';
import { SoftToken } from '@/device/rsa-token';
import { SIGNATURE } from '@/core/session/credential-codes';
import { CredenzialeDispositiva, InformazioniAutenticazione } from '@/orders/approval/authorisation';
import { Operation } from '@/orders/approval/operation';
import { OtpSoftwareTokenService, isSameSerial } from '../otp-software-token-service';

const TEXTS = 'vadereDadudPSD2';

/** The token of this phone that approves, and what it says that it is about to sign. */
export interface TokenHere {
  readonly token: SoftToken;
  readonly text: string;
}

export const isSigned = ({ codiceCredenziale }: InformazioniAutenticazione) =>
  codiceCredenziale === SIGNATURE;

/** What is signed: the token takes each byte of it as a character. */
const dataOf = ({ datiDaFirmare, otpSignaturePayload }: InformazioniAutenticazione) =>
  datiDaFirmare || atob(otpSignaturePayload ?? '');

/** What the software token makes of the customer's PIN for an operation that he approves on this phone. */
@Injectable({ providedIn: 'root' })
export class RsaOrder {
  private readonly tokens = inject(OtpSoftwareTokenService);

  /** "unusable": it is here, but the library signs with the only token of a phone alone. */
  async find(info: InformazioniAutenticazione): Promise<TokenHere | 'unusable' | undefined> {
    const installed = await this.tokens.getTokenList();
    const token = installed.find(({ serialNumber }) => isSameSerial(serialNumber, info.tokenSerialNumber));
    if (!token || !isSigned(info)) return token && { token, text: '' };
    if (installed.length > 1) return 'unusable';
    const data = dataOf(info);
    return { token, text: data ? await this.tokens.describe(data) : '' };
  }

  /** Rejects with a text key when the token does not take the PIN. */
  async makeCredential(
    operation: Operation,
    info: InformazioniAutenticazione,
    token: SoftToken,
    pin: string,
  ): Promise<CredenzialeDispositiva> {
    if (isSigned(info)) return { otp: await this.sign(operation, info, pin) };
    const { otpNuovoPinRichiesto: isNewPin, otpNextTokenCodeRichiesto: isNextWanted } = info;
    // Until the bank knows the new PIN, the passcodes hold none.
    const current = isNewPin ? '' : pin;
    try {
      const { passcode: otp } = await this.tokens.generatePasscode(token, current);
      const next = isNextWanted ? await this.tokens.generateNextPasscode(token, current) : undefined;
      return { otp, otpNextTokenCode: next?.passcode, otpNuovoPin: isNewPin ? pin : undefined };
    } catch {
      throw `${TEXTS}.${pin ? 'generazioneFallita' : 'noTokenSoftwareAvailable'}`;
    }
  }

  /** The bank may hand out what is to be signed only once the customer approves. */
  private async sign(operation: Operation, info: InformazioniAutenticazione, pin: string): Promise<string> {
    const isKnown = info.datiDaFirmare || info.otpSignaturePayload;
    const described = isKnown ? info : await operation.ask({ eseguiInit: true });
    try {
      const data = dataOf(described);
      if (data) return await this.tokens.sign(pin, data);
    } catch {
      throw `${TEXTS}.payloadErrato`;
    }
    throw `${TEXTS}.getPendingError`;
  }
}
