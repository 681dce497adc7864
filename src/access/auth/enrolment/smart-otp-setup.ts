import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SmartOTPServices } from '@/core/authenticators/smart-otp-services';
import { preloginSettings } from '@/core/session/bank-parameters';
import { LanguageService } from '@/core/texts/language-service';
import { logError } from '@/core/utility/log-error';
import { NotifyService } from '@/kit/overlays/notify-service';
import { LoginAttempt } from '../login/login-attempt';
import { LoginOutcome } from '../login/login-outcome';
import { TokenMove, inFull } from './token-move';
import { TokenSoftwareEnrollmentServices } from './token-software-enrollment-services';
import { LOGIN_SETTINGS } from '../login-settings';

const TEXTS = 'tokenSoftwareEnrll';
const LEFT: LoginOutcome = { type: 'ABBANDONATO' };

/** Finds out during the login where the customer's smart OTP token is. A phone holds one token, a customer has one. */
@Injectable({ providedIn: 'root' })
export class SmartOtpSetup {
  private readonly attempt = inject(LoginAttempt);
  private readonly enrolment = inject(TokenSoftwareEnrollmentServices);
  private readonly languages = inject(LanguageService);
  private readonly move = inject(TokenMove);
  private readonly notify = inject(NotifyService);
  private readonly settings = preloginSettings(LOGIN_SETTINGS);
  private readonly smartOtp = inject(SmartOTPServices);
  private readonly translate = inject(TranslateService);

  /** Resolves with undefined if the login can go on, or with the outcome that ends it. */
  async settle(isToInstall: boolean): Promise<LoginOutcome | void> {
    await this.languages.loadParts(['kastrel-authenticators']);
    const next = await this.decide(isToInstall).catch((error: unknown) => {
      logError('The smart OTP of this phone could not be set up', error);
      throw 'SMARTOTP.ERRORE_PROCESSO_PRE-ENROLLMENT';
    });
    if (next === 'leave' || (next === 'enrol' && !(await this.enrolment.processEnrollment()))) return LEFT;
  }

  private async decide(isToInstall: boolean): Promise<'go on' | 'enrol' | 'leave'> {
    const account = this.attempt.account();
    const onDevice = await this.smartOtp.accountOnDevice();
    if (!onDevice) {
      return isToInstall ? 'enrol' : this.offerMove(account);
    }
    const isActive = await this.smartOtp.isSCOtpActiveOnDevice(onDevice);
    const isOwn = onDevice === account;
    if (isActive && !isOwn) {
      return this.tellOfOther(isToInstall);
    }
    if (isActive && !isToInstall) {
      return 'go on';
    }
    await this.enrolment.disattivazioneLicenza(onDevice);
    return 'enrol';
  }

  /** The token on this phone belongs to another customer, and must stay. */
  private async tellOfOther(isToInstall: boolean): Promise<'go on' | 'leave'> {
    if (isToInstall) {
      await this.notify.showAlertErrore('smartOtp.tileAttenzione', 'smartOtp.descrizione');
      return 'leave';
    }
    await this.notify.showAlertErrore(
      `${TEXTS}.disinstallazione-licenza.title`,
      inFull(this.translate, 'disinstallazione-licenza'),
      `${TEXTS}.disinstallazione-licenza.btnProcedi`,
    );
    return 'go on';
  }

  /** The customer's token is on another phone, or on this one if the app closed before it had stored that fact. */
  private async offerMove(account: string): Promise<'go on' | 'enrol' | 'leave'> {
    if (await this.smartOtp.isSCOtpActiveOnDevice(account)) {
      await this.smartOtp.note(account);
      return 'go on';
    }
    const choice = await this.move.offer(this.settings().smartOtpMigrazione);
    if (choice !== 'move') return choice;
    await this.enrolment.resetLicenza();
    return 'enrol';
  }
}
