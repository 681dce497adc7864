import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AppInformation } from '@/device/app-information';
import { SmartOTPServices, SmartOtpRefusal } from '@/core/authenticators/smart-otp-services';
import { AuditingServices } from '@/core/session/auditing-services';
import { IstitutoService } from '@/core/texts/istituto-service';
import { explainFailure } from '../login/explain-failure';
import { LoginAttempt } from '../login/login-attempt';
import type { EnrolmentStep } from './enrolment-view';
import { EnrolmentWindow } from './enrolment-window';
import { OtpEnrollmentServices, SeatActivity } from './otp-enrollment-services';

const TEXTS = 'tokenSoftwareEnrll';
const PIN_DIGITS = 5;
const EVENTS: Readonly<Record<SeatActivity, string>> = {
  attivazione: 'ATTIVAZIONE_LICENZA',
  disattivazione: 'DISATTIVAZIONE_LICENZA',
};

const step = (number: number, button: string) => ({
  title: `${TEXTS}.step${number}-modal.title`,
  text: `${TEXTS}.step${number}-modal.descrizione`,
  button: `${TEXTS}.step${number}-modal.${button}`,
});

/** Installs the smart OTP on this phone, or removes it, while the customer logs in. */
@Injectable({ providedIn: 'root' })
export class TokenSoftwareEnrollmentServices {
  private readonly attempt = inject(LoginAttempt);
  private readonly auditing = inject(AuditingServices);
  private readonly hub = inject(OtpEnrollmentServices);
  private readonly information = inject(AppInformation);
  private readonly istituto = inject(IstitutoService);
  private readonly smartOtp = inject(SmartOTPServices);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(EnrolmentWindow);

  /** Resolves with false if no token was installed. */
  processEnrollment(): Promise<boolean> {
    let pin = '';
    let isActive = false;
    const activate = async (codiceSmsEnrl: string) => {
      await this.activate(pin, codiceSmsEnrl);
      isActive = true;
    };
    // The window's parameters may stay in memory after it has closed: the PIN must not.
    const forget = () => (pin = '');
    return this.window
      .run({
        steps: this.steps(async (chosen = pin) => this.askHub('attivazione', (pin = chosen)), activate),
        last: { ...step(4, 'btnProcedi'), texts: `${TEXTS}.step4-modal` },
        choices: 'all',
        isInstalled: () => isActive,
        pin: () => pin,
      })
      .finally(forget);
  }

  /** Releases the customer's token from another phone, so that it can be installed here. */
  async resetLicenza(): Promise<void> {
    await this.askHub('disattivazione');
  }

  /** Removes a token from this phone. */
  async disattivazioneLicenza(account: string): Promise<void> {
    // The user code follows the first "-".
    const codiceUtente = account.slice(account.indexOf('-') + 1);
    try {
      await this.smartOtp.deactivate(account);
      this.log('DISATTIVAZIONE_LICENZA_PLUGIN_SMARTOTP', 'OK', undefined, codiceUtente);
    } catch (refusal) {
      this.log('DISATTIVAZIONE_LICENZA_PLUGIN_SMARTOTP', 'KO', reasonOf(refusal), codiceUtente);
      throw refusal;
    }
  }

  private steps(
    askHub: (pin?: string) => Promise<void>,
    activate: (smsCode: string) => Promise<void>,
  ): readonly EnrolmentStep[] {
    const messages = {
      pattern: 'smartOtp.validation.formatoNonCorretto',
      passwordMatch: 'generic.validation.pinNonCoincide',
    };
    const pinField = (name: string) => ({
      name: `${name}Enrl`,
      label: `${TEXTS}.step2-modal.${name}`,
      placeholder: `${TEXTS}.step2-modal.${name}Placeholder`,
      digits: PIN_DIGITS,
      messages,
    });
    return [
      step(1, 'btnOk'),
      {
        ...step(2, 'btnConferma'),
        fields: [pinField('nuovoPin'), { ...pinField('ripetiNuovoPin'), repeats: 'nuovoPinEnrl' }],
        run: ({ nuovoPinEnrl }) => askHub(nuovoPinEnrl),
      },
      {
        ...step(3, 'btnConferma'),
        fields: [
          {
            name: 'codiceSmsEnrl',
            label: `${TEXTS}.step3-modal.codiceSms`,
            placeholder: `${TEXTS}.step3-modal.placeholderSms`,
            isText: true,
          },
        ],
        run: ({ codiceSmsEnrl = '' }) => activate(codiceSmsEnrl),
        resend: {
          question: `${TEXTS}.step3-modal.descrizionelnkReinviaPassword`,
          label: `${TEXTS}.step3-modal.lnkReinviaPassword`,
          run: () => askHub(),
        },
      },
    ];
  }

  private async activate(pin: string, smsCode: string): Promise<void> {
    try {
      await this.smartOtp.activate(this.attempt.account(), pin, smsCode.replace(/\s/g, ''));
      this.log('ATTIVAZIONE_LICENZA_PLUGIN_SMARTOTP', 'OK');
    } catch (refusal) {
      this.log('ATTIVAZIONE_LICENZA_PLUGIN_SMARTOTP', 'KO', reasonOf(refusal));
      throw refusal instanceof SmartOtpRefusal ? refusal.message : explainFailure(refusal, this.translate);
    }
  }

  private async askHub(activity: SeatActivity, pin?: string): Promise<void> {
    let event = `${EVENTS[activity]}_RICHIESTA_JWT_SMARTOTP`;
    const device = JSON.stringify(await this.information.device());
    try {
      const jwt = await this.hub.getOneShotHubJWT(activity);
      this.log(event, 'OK', device);
      event = `${EVENTS[activity]}_HUB_SMARTOTP`;
      await this.hub.callHub(activity, jwt, pin);
      this.log(event, 'OK');
    } catch (failure) {
      this.log(event, 'KO', event.includes('JWT') ? device : JSON.stringify(failure));
      throw explainFailure(failure, this.translate);
    }
  }

  private log(event: string, esito: 'OK' | 'KO', informazioniNonStrutturate?: string, user?: string): void {
    this.auditing.logAuditing(event, {
      codiceIstituto: this.istituto.getCodiceIstituto(),
      codiceUtente: user ?? this.attempt.credentials().username,
      esito,
      informazioniNonStrutturate,
    });
  }
}

const reasonOf = (refusal: unknown) =>
  refusal instanceof SmartOtpRefusal
    ? `Errore nel metodo del plugin ${refusal.operation}: ${refusal.resultCode}`
    : undefined;
