import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SmartOTPServices, SmartOtpRefusal } from '@/core/authenticators/smart-otp-services';
import { preloginSettings } from '@/core/session/bank-parameters';
import { APPROVAL_SETTINGS } from './approval-settings';
import { Authenticator, MAY_HAVE_ARRIVED } from './authenticator';
import { PendingRequest, readRequest } from './pending-request';
import { PIN_DIGITS } from './pin-entry';

const say = (refusal: unknown): never => {
  throw refusal instanceof SmartOtpRefusal ? refusal.message : refusal;
};

/** Result codes after which the bank may still have received the approval. */
const LOST = [
  'CONNECTION_ERROR',
  'GENERAL_ERROR',
  'INTERNAL_ERROR',
  'SESSION_TIMEOUT',
  'WAITING_FOR_SERVER_RESPONSE',
];

/**
 * Reports an unknown outcome if the bank may have received the approval of a request from another device, because this
 * phone can't ask a server for the result.
 */
const doubt = (refusal: SmartOtpRefusal): never => {
  throw LOST.includes(refusal.resultCode) ? MAY_HAVE_ARRIVED : refusal;
};

interface Judge {
  /** The app asks a server for the result afterwards, so it is the server that judges a wrong PIN. */
  readonly isJudged?: boolean;
  /** The server doesn't report a wrong PIN, so the token's own error counts. */
  readonly takesAnyPin?: boolean;
  /** The request came by a link: its sender closes the operation with the password that the customer types there. */
  readonly isLinked?: boolean;
}

/**
 * Approves with the smart OTP: loads the pending request, makes a one-time password from the PIN, and closes the
 * request.
 */
@Injectable({ providedIn: 'root' })
export class SmartOtpApproval {
  private readonly settings = preloginSettings(APPROVAL_SETTINGS);
  private readonly smartOtp = inject(SmartOTPServices);
  private readonly translate = inject(TranslateService);

  for(account: string, judge: Judge = {}): Authenticator {
    return {
      pinDigits: PIN_DIGITS,
      fetch: async (code) => {
        const message = await this.smartOtp.getMessage(account, code).catch(say);
        return readRequest(message, this.translate);
      },
      getOtp: ({ message }, pin) => this.makeOtp(account, message, pin, judge.isLinked).catch(say),
      answer: (request, pin, isYes) => this.answer(account, request, pin, isYes, judge).catch(say),
    };
  }

  /**
   * Makes the password to type on the other device. The operation is closed there if the smart functions are active or
   * a link brought it; otherwise it is closed here.
   */
  private async makeOtp(account: string, message: string, pin: string, isLinked?: boolean): Promise<string> {
    const otp = await this.smartOtp.getOtp(account, pin, message);
    if (!isLinked && !this.settings().funzioniSmartAttive)
      await this.smartOtp.closeOperation(account, true, otp).catch(doubt);
    return otp;
  }

  private async answer(
    account: string,
    { message }: PendingRequest,
    pin: string,
    isYes: boolean,
    { isJudged, takesAnyPin }: Judge,
  ): Promise<boolean> {
    let wrong: SmartOtpRefusal | undefined;
    const otp = await this.smartOtp.getOtp(account, pin, message).catch((refusal: SmartOtpRefusal) => {
      if (!isJudged || refusal.resultCode !== 'DECRYPTION_ERROR' || !refusal.otp) throw refusal;
      wrong = refusal;
      return refusal.otp;
    });
    try {
      await this.smartOtp.closeOperation(account, isYes, otp);
    } catch (failure) {
      const refusal = failure as SmartOtpRefusal;
      // This code confirms a refusal. After an approval it means that the customer has cancelled.
      if (refusal.resultCode === 'OPERATION_CANCELED_BY_USER') return !isYes;
      if (isYes && !isJudged) doubt(refusal);
      if (!wrong || refusal.resultCode !== 'WRONG_DATA') throw refusal;
      if (takesAnyPin) throw wrong;
    }
    return true;
  }
}
