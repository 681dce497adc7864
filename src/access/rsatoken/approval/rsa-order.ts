import { Injectable, inject } from '@angular/core';
import { SoftToken } from '@/device/rsa-token';
import { SIGNATURE } from '@/core/session/credential-codes';
import { CredenzialeDispositiva, InformazioniAutenticazione } from '@/orders/approval/authorisation';
import { Operation } from '@/orders/approval/operation';
import { OtpSoftwareTokenService, isSameSerial } from '../otp-software-token-service';

const TEXTS = 'vadereDadudPSD2';

/** The token on this phone, and the text of the operation that it is about to sign. */
export interface TokenHere {
  readonly token: SoftToken;
  readonly text: string;
}

export const isSigned = ({ codiceCredenziale }: InformazioniAutenticazione) =>
  codiceCredenziale === SIGNATURE;

/** The data to sign. The token expects a text with one character for each byte. */
const dataOf = ({ datiDaFirmare, otpSignaturePayload }: InformazioniAutenticazione) =>
  datiDaFirmare || atob(otpSignaturePayload ?? '');

/** Generates the credential with which the software token on this phone approves an operation. */
@Injectable({ providedIn: 'root' })
export class RsaOrder {
  private readonly tokens = inject(OtpSoftwareTokenService);

  /** "unusable": the token is on this phone, but the library can only sign if there is no other token. */
  async find(info: InformazioniAutenticazione): Promise<TokenHere | 'unusable' | undefined> {
    const installed = await this.tokens.getTokenList();
    const token = installed.find(({ serialNumber }) => isSameSerial(serialNumber, info.tokenSerialNumber));
    if (!token || !isSigned(info)) return token && { token, text: '' };
    if (installed.length > 1) return 'unusable';
    const data = dataOf(info);
    return { token, text: data ? await this.tokens.describe(data) : '' };
  }

  /** Rejects with a text key if the token can't generate the credential, for example because of a wrong PIN. */
  async makeCredential(
    operation: Operation,
    info: InformazioniAutenticazione,
    token: SoftToken,
    pin: string,
  ): Promise<CredenzialeDispositiva> {
    if (isSigned(info)) return { otp: await this.sign(operation, info, pin) };
    const { otpNuovoPinRichiesto: isNewPin, otpNextTokenCodeRichiesto: isNextWanted } = info;
    // Passcodes are generated without a PIN until the bank knows the new one.
    const current = isNewPin ? '' : pin;
    try {
      const { passcode: otp } = await this.tokens.generatePasscode(token, current);
      const next = isNextWanted ? await this.tokens.generateNextPasscode(token, current) : undefined;
      return { otp, otpNextTokenCode: next?.passcode, otpNuovoPin: isNewPin ? pin : undefined };
    } catch {
      throw `${TEXTS}.${pin ? 'generazioneFallita' : 'noTokenSoftwareAvailable'}`;
    }
  }

  /** The bank may send the data to sign only when the customer approves. */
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
