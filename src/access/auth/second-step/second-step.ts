/*
 * Wraps the second step of the login in an `Operation`, whose `ask` describes what the customer
 * has to do and whose `send` submits what they did. `pass` picks the approver by the step's code:
 * the smart OTP, the RSA token or the general approval dialog. Whichever it is, the gateway's
 * answer goes through `judge`, which returns only for 'OK' and throws for everything else.
 * Failures of the requests themselves end in `fail`. After an approval the profile is loaded
 * before `pass` resolves.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { preloginSettings } from '@/core/session/bank-parameters';
import { REFUSED_ELSEWHERE } from '@/core/session/carried-out';
import { SIGNATURE, SMART_OTP } from '@/core/session/credential-codes';
import { GlobalServices } from '@/core/session/global-services';
import { LanguageService } from '@/core/texts/language-service';
import { GatewayAnswer } from '../gateway/login-gateway';
import { loginRefusal } from '../gateway/login-refusal';
import { LOGIN_SETTINGS } from '../login-settings';
import { NotifyService } from '@/kit/overlays/notify-service';
import { ApprovalModal, ApprovalTexts } from '@/orders/approval/approval-modal';
import { EsitoAutorizzazione, InformazioniAutenticazione } from '@/orders/approval/authorisation';
import { ApprovedBy, Operation } from '@/orders/approval/operation';
import { explainFailure } from '../login/explain-failure';
import { SecondoPasso } from '../login/login-outcome';
import { LoginServices } from '../login/login-services';
import { LoginValidation } from '../login/login-validation';
import { LoginAttempt } from '../login/login-attempt';
import { hasOwnOtp } from '../login/schemes';
import { LoginCall } from './login-call';
import { RsaLogin } from './rsa-login';
import { SmartOtpLogin } from './smart-otp-login';

/** The second step of the login, which is approved like any other operation. */
@Injectable({ providedIn: 'root' })
export class SecondStep {
  private readonly approvals = inject(ApprovalModal);
  private readonly attempt = inject(LoginAttempt);
  private readonly call = inject(LoginCall);
  private readonly languages = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);
  private readonly rsa = inject(RsaLogin);
  private readonly services = inject(LoginServices);
  private readonly global = inject(GlobalServices);
  private readonly settings = preloginSettings(LOGIN_SETTINGS);
  private readonly smartOtp = inject(SmartOtpLogin);
  private readonly translate = inject(TranslateService);
  private readonly validation = inject(LoginValidation);

  /** Resolves with true if the customer is logged in, with false if they give up. */
  async pass(step: SecondoPasso): Promise<boolean> {
    const bySmartOtp = step.codice === SIGNATURE;
    // Awaited before an approval starts, so that the texts it shows are there.
    await this.loading.during(this.languages.loadParts(['kastrel-authenticators']));
    const texts: ApprovalTexts = {
      title: bySmartOtp ? 'token-insertpin.title' : 'auth.login.secondoPasso',
      confirm: step.codice.startsWith('NUMERO_VERDE_') ? 'secureCall.chiama' : 'auth.buttons.proceed',
      silent: true,
    };
    // Both kinds of token need `tokenOperation`, which can have the login sent to the token again.
    // All other codes, phone calls included, take the plain operation.
    const esito = await (bySmartOtp
      ? this.smartOtp.approve(this.tokenOperation(step), texts)
      : ['OTP', 'OTP_PIN'].includes(step.codice)
        ? this.rsa.approve(this.tokenOperation(step), texts)
        : this.approvals.approve(this.operation(step), texts));
    // Awaited, so that callers find the updated profile once this resolves with true. If the
    // customer gave up, nothing is loaded.
    if (esito) await this.loading.during(this.services.aggiornaProfiloUtente());
    return !!esito;
  }

  private operation(step: SecondoPasso): Operation<never> {
    return {
      functionName: 'LOGIN',
      // With a call request this starts a new phone call; without one it only describes the step
      // and sends nothing.
      ask: async (call) =>
        call ? this.call.start(step, call).catch((failure) => this.fail(failure)) : this.describe(step),
      // An approval by phone has no credential to validate, so the gateway is asked about the call
      // instead.
      send: (credential, by) =>
        this.judge(
          by === 'call' ? this.call.askForYes(step) : this.validation.validate(step, credential),
          by,
        ),
    };
  }

  /**
   * The gateway has already sent the login to the token, and sends it again for a retry. For a smart OTP on this phone,
   * it also does so once the customer has entered the PIN: the token approves the latest request, which somebody else
   * may have started meanwhile.
   */
  private tokenOperation(first: SecondoPasso): Operation<never> {
    // Replaced whenever the gateway sends the login again, so that `describe` and `send` work with
    // the latest gateway data and not with those of `first`.
    let step = first;
    // Whether the request that the gateway has already sent is used up. For an RSA token, the
    // first `ask` with a call still uses it, and the second fetches a new one. For a smart OTP,
    // the first `ask` of any kind uses it up, so the next one with a call fetches.
    let isUsed = false;
    const isSmartOtp = step.codice === SIGNATURE;
    return {
      functionName: 'LOGIN',
      ask: async (call) => {
        if (call && isUsed) {
          const gateway = await this.services
            .getGatewayInfo(step.info)
            .catch((failure) => this.fail(failure));
          // Null becomes undefined, because the default value in `describe` only replaces
          // undefined.
          step = { ...step, gateway: gateway ?? undefined };
        }
        // Set after the check above; otherwise the first `ask` with a call would already have the
        // login sent again.
        isUsed ||= !!call || isSmartOtp;
        const produttore = isSmartOtp ? SMART_OTP : undefined;
        // `produttore` comes after the spread, so it replaces the gateway's value, even with
        // undefined for an RSA token.
        return { ...this.describe(step), produttore, qrCodeSecureCall: step.gateway?.qrCode };
      },
      send: (credential, by) => this.judge(this.validation.validate(step, credential), by, isSmartOtp),
      approvedWith: (pin) => this.attempt.approvedWith(pin),
    };
  }

  /**
   * A step with its own OTP is described as 'OTP' and without a serial number. The positions
   * arrive as text: '1,3,5' becomes [1, 3, 5], and a missing text stays undefined. The duration is
   * 0 unless the settings enable the PIN access.
   */
  private describe({ codice, info, gateway = {} }: SecondoPasso): InformazioniAutenticazione {
    const { facilitaAccessoPinUtente, facilitaAccessoDurata } = this.settings();
    return {
      codiceCredenziale: hasOwnOtp(info) ? 'OTP' : codice,
      tokenSerialNumber: hasOwnOtp(info) ? undefined : this.global.tokenSerialNumber(),
      produttore: gateway.produttore,
      otpLunghezzaTokenCode: gateway.otpLunghezzaTokenCode,
      otpNextTokenCodeRichiesto: gateway.isNextTokenCodeRichiesto,
      otpNuovoPinRichiesto: gateway.isNuovoPinRichiesto,
      pinDaInviare: gateway.isPinRichiesto,
      posizioniRichiestes: gateway.posizioniRichieste?.split(',').map(Number),
      parametri: { 'FACILITA_ACCESSO.DURATA': facilitaAccessoPinUtente ? facilitaAccessoDurata : 0 },
    };
  }

  /** Translates the gateway's response into the result of an approval. */
  private async judge(
    validation: Promise<GatewayAnswer | null>,
    by: ApprovedBy,
    isSmartOtp = false,
  ): Promise<EsitoAutorizzazione<never>> {
    // `fail` always throws, so past this line there is an answer from the gateway, though it may
    // be null.
    const answer = await validation.catch((failure) => this.fail(failure));
    switch (answer?.esito) {
      case 'OK':
        return { stato: 'OK' };
      // Thrown, not returned, because a returned value counts as an approval: `pass` would take it
      // for a completed login.
      case 'WAIT':
        throw {
          stato: 'ATTENDERE',
          informazioniAutenticazioneDispositiva: { tempoRimanente: answer.tempoRimanente },
        };
      case 'KO':
        // Comes first, so that a login refused elsewhere causes no warning about a last attempt.
        if (answer.codiceFallimento === 'TRANSAZIONE_RIFIUTATA') throw { codiceErrore: REFUSED_ELSEWHERE };
        // Not awaited: the warning appears while the error below is already on its way to the
        // approval.
        if (answer.bloccoAlProssimoErrore) {
          void this.notify.showAlertErrore('login.titleUltimoTentativo', 'login.descrizioneUltimoTentativo');
        }
        if (answer.codiceFallimento === 'CREDENZIALE_ERRATA') {
          // Without a typed code, it was the PIN of the smart OTP that was wrong.
          if (isSmartOtp && by !== 'credential') throw 'SMARTOTP.CREDENZIALE_ERRATA';
        } else if (by === 'token') {
          // A token has responded: the customer has typed nothing here that could be wrong.
          this.fail(answer);
        }
        // Reached for a wrong typed code, and also for other failure codes unless a token has
        // responded.
        throw { stato: 'CREDENZIALE_ERRATA', codiceErrore: answer.codiceErrore };
      // A null answer or an unknown result counts as a failure, never as an approval.
      default:
        return this.fail(answer);
    }
  }

  /**
   * Also receives the text keys that `LoginCall.askForYes` throws. The return type `never` lets
   * callers use it in a `catch` without widening their own result.
   */
  private fail(failure: unknown): never {
    throw explainFailure(loginRefusal(failure), this.translate);
  }
}
