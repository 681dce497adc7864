import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { TokenSoftware } from '@/core/authenticators/token-software';
import { preloginSettings } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { logError } from '@/core/utility/log-error';
import { OtpSoftwareTokenService } from '../../rsatoken/otp-software-token-service';
import { explainFailure } from '../login/explain-failure';
import { LoginAttempt } from '../login/login-attempt';
import type { EnrolmentStep } from './enrolment-view';
import { EnrolmentWindow } from './enrolment-window';
import { OtpEnrollmentServices } from './otp-enrollment-services';
import { LOGIN_SETTINGS } from '../login-settings';

export const TEXTS = 'otpEnrollmentPSD2';

/** Installs an RSA token on this phone. The customer gets the password that decrypts it by e-mail. */
@Injectable({ providedIn: 'root' })
export class RsaEnrolment {
  private readonly attempt = inject(LoginAttempt);
  private readonly global = inject(GlobalServices);
  private readonly settings = preloginSettings(LOGIN_SETTINGS);
  private readonly hub = inject(OtpEnrollmentServices);
  private readonly phone = inject(TokenSoftware);
  private readonly tokens = inject(OtpSoftwareTokenService);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(EnrolmentWindow);

  /** Resolves with false if no token was installed. */
  run(): Promise<boolean> {
    const { rsaPush, rsaPushKaleyra } = this.global.prelogin();
    // Customers of a bank that was taken over log in again with other credentials, so there is nothing to choose here.
    const mayChoose = rsaPush && rsaPushKaleyra && !this.attempt.credentials().migrazione;
    const choices = !mayChoose ? 'none' : this.settings().forzaNotifichePush ? 'biometrica' : 'all';
    let content = '';
    let isInstalled = false;
    const deploy = async () => void (content = await this.deploy());
    const install = async (password: string) => {
      await this.install(content, password);
      isInstalled = true;
    };
    return this.window.run({
      // Without choices there is no last step, so this one reports that the token is installed.
      steps: [...steps(deploy, install), ...(choices === 'none' ? [step(3)] : [])],
      last: {
        title: `${TEXTS}.titolo`,
        text: `${TEXTS}.descrizioneNotifiche`,
        button: `${TEXTS}.btnProcedi`,
        texts: TEXTS,
      },
      choices,
      isInstalled: () => isInstalled,
    });
  }

  private async deploy(): Promise<string> {
    try {
      return await this.hub.deploy(await this.tokens.getDeviceID());
    } catch (failure) {
      throw failure instanceof Error ? `${TEXTS}.step1.errore` : explainFailure(failure, this.translate);
    }
  }

  private async install(content: string, password: string): Promise<void> {
    const serialNumber = await this.tokens.importTokenFromData(content, password).catch(() => {
      throw `${TEXTS}.step2.errore`;
    });
    try {
      if (!(await this.hub.conferma())) throw `${TEXTS}.step2.nonConfermato`;
    } catch (failure) {
      await this.tokens
        .deleteToken({ serialNumber })
        .catch((error: unknown) => logError('The token that was just installed could not be deleted', error));
      throw explainFailure(failure, this.translate);
    }
    this.global.tokenSerialNumber.set(serialNumber);
    await this.phone.noteOwner(this.attempt.credentials().username);
  }
}

const step = (number: number): EnrolmentStep => ({
  title: `${TEXTS}.titolo`,
  text: `${TEXTS}.step${number}.descrizione`,
  button: `${TEXTS}.step${number}.ok`,
});

function steps(
  deploy: () => Promise<void>,
  install: (password: string) => Promise<void>,
): readonly EnrolmentStep[] {
  return [
    { ...step(1), run: deploy },
    {
      ...step(2),
      fields: [
        {
          name: 'password',
          isText: true,
          label: `${TEXTS}.step2.password.label`,
          placeholder: `${TEXTS}.step2.password.placeholder`,
        },
      ],
      run: ({ password = '' }) => install(password),
      resend: {
        question: `${TEXTS}.step2.passwordNonRicevuta`,
        label: `${TEXTS}.step2.reinviaPassword`,
        run: deploy,
      },
    },
  ];
}
