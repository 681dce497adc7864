import { Injectable, inject } from '@angular/core';
import { ChangeForm } from '@/access/auth/credential-change/change-form';
import { NOTHING_TYPED, changeRefusal } from '@/access/auth/credential-change/change-refusal';
import { OtpEnrollmentServices } from '@/access/auth/enrolment/otp-enrollment-services';
import { SmartOTPServices, SmartOtpRefusal } from '@/core/authenticators/smart-otp-services';
import { SIGNATURE } from '@/core/session/credential-codes';
import { CredentialServices } from '@/core/session/credential-services';
import { GlobalServices } from '@/core/session/global-services';
import { EsitoAutorizzazione, InformazioniAutenticazione } from '@/orders/approval/authorisation';
import { CallRequest, Operation } from '@/orders/approval/operation';

const shared = { functionName: 'CREDENZIALI', whenUnknown: 'profilo.credenziali.esitoIncerto' };

interface Values {
  readonly vecchiaCredenziale: string;
  readonly nuovaCredenziale: string;
}

/** The change of a credential, as an operation to approve. */
@Injectable({ providedIn: 'root' })
export class CredentialOrder {
  private readonly credentials = inject(CredentialServices);
  private readonly global = inject(GlobalServices);
  private readonly hub = inject(OtpEnrollmentServices);
  private readonly smartOtp = inject(SmartOTPServices);

  operation(change: ChangeForm): Operation<never> {
    const { code } = change.kind;
    return code === SIGNATURE && this.global.schemaS55() ? this.onPhone(change) : this.atBank(code, change);
  }

  private atBank(code: string, change: ChangeForm): Operation<never> {
    const ask = (call?: CallRequest) =>
      this.credentials.getInfoAutenticazione<InformazioniAutenticazione>(code, { ...call });
    const send = async (body: object) => {
      try {
        return await this.credentials.changePassword<EsitoAutorizzazione<never>>(body, code);
      } catch (refusal) {
        throw await changeRefusal(refusal as EsitoAutorizzazione<never>, ask);
      }
    };
    /** Sends the change after an approval by call or token. `otp` is the code from the smart OTP on another phone. */
    const sendApproved = (otp = '') =>
      send({
        domandeSegrete: [],
        ...change.values(),
        otp: '',
        otpNextTokenCode: '',
        credenziali: { ...NOTHING_TYPED, otp },
      });
    return {
      ...shared,
      ask,
      send: (credenziali, by) => {
        if (by !== 'credential') return sendApproved();
        const { otp, otpNextTokenCode } = credenziali;
        return send({
          ...change.values(),
          ...(code === 'OTP_PIN' && { otp, otpNextTokenCode }),
          credenziali,
        });
      },
      sendOtp: ({ otp }) => sendApproved(otp),
    };
  }

  /** Changes the PIN of the smart OTP on this phone. The old PIN approves the change. */
  private onPhone(change: ChangeForm): Operation<never> {
    return {
      ...shared,
      ask: async () => ({}),
      send: async () => {
        const { vecchiaCredenziale, nuovaCredenziale } = change.values() as Values;
        try {
          const payload = await this.hub.changePinEnrollment(
            await this.hub.getOneShotHubJWT('pin'),
            nuovaCredenziale,
          );
          await this.smartOtp.changePin(this.smartOtp.accountOf(), vecchiaCredenziale, payload);
        } catch (refusal) {
          if (refusal instanceof SmartOtpRefusal) throw refusal.message;
          // An empty response changes nothing on the phone, so it counts as a refusal, and the customer can try again.
          throw refusal ?? 'GENERIC.ERROR_TEXT';
        }
        return { stato: 'OK' };
      },
    };
  }
}
