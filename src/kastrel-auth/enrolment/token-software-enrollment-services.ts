/*
 * Installs the smart OTP on this phone during a login, and removes it again. Enrolment runs in a
 * modal with three steps: an introduction, the choice of a PIN, which is sent to the hub, and the
 * entry of the SMS code, which activates the token through the plugin. The modal only calls back
 * into this service, which keeps the PIN and the result in local variables of one run. Hub
 * requests and plugin calls are audited as OK or KO, and failures are thrown on to the caller.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AppInformation } from '../../device/app-information';
import { FingerprintService, SECRET_KEYS } from '../../kastrel-core/authenticators/fingerprint-service';
import { SmartOTPServices, SmartOtpRefusal } from '../../kastrel-core/authenticators/smart-otp-services';
import { AuditingServices } from '../../kastrel-core/session/auditing-services';
import { StorageService } from '../../kastrel-core/storage/storage-service';
import { IstitutoService } from '../../kastrel-core/texts/istituto-service';
import { ModalService } from '../../kastrel-kit/overlays/modal-service';
import { PushNotificationServices } from '../../kastrel-pushnotification/push-notification-services';
import { explainFailure } from '../login/explain-failure';
import { LoginAttempt } from '../login/login-attempt';
import { EnrolmentChoices, EnrolmentParameters, EnrolmentStep } from './enrolment-view';
import { HubActivity, OtpEnrollmentServices } from './otp-enrollment-services';

const TEXTS = 'tokenSoftwareEnrll';
const PIN_DIGITS = 5;
/**
 * First part of the audit event names, by what is asked of the hub.
 */
const EVENTS: Readonly<Record<HubActivity, string>> = {
  attivazione: 'ATTIVAZIONE_LICENZA',
  disattivazione: 'DISATTIVAZIONE_LICENZA',
};

/** The smart OTP comes onto this phone, or leaves it, while its customer logs in. */
@Injectable({ providedIn: 'root' })
export class TokenSoftwareEnrollmentServices {
  private readonly attempt = inject(LoginAttempt);
  private readonly auditing = inject(AuditingServices);
  private readonly fingerprint = inject(FingerprintService);
  private readonly hub = inject(OtpEnrollmentServices);
  private readonly information = inject(AppInformation);
  private readonly istituto = inject(IstitutoService);
  private readonly modals = inject(ModalService);
  private readonly push = inject(PushNotificationServices);
  private readonly smartOtp = inject(SmartOTPServices);
  private readonly storage = inject(StorageService);
  private readonly translate = inject(TranslateService);

  /** False when the customer has left before the token was installed. */
  async processEnrollment(): Promise<boolean> {
    // This comes before the modal opens, so the stored fingerprint data is removed even if the
    // customer then leaves without enrolling.
    await this.fingerprint.rimuoviCompletamenteFingerprint();
    const sensor = await this.fingerprint.isAvailable();
    // Without a sensor this is not true, and the view then gets no sensor.
    const isAdmitted = sensor && this.fingerprint.isAdmitted('login', ['PASSWORD', 'OTP_PIN'], sensor);
    // Shared by the callbacks below: the step with the PIN writes it, the step with the SMS code
    // reads it.
    let pin = '';
    let isActive = false;
    // The flag is set only after the plugin has succeeded; a refusal throws first and leaves it
    // false, so the customer can try again in the same modal.
    const activate = async (codiceSmsEnrl: string) => {
      await this.activate(pin, codiceSmsEnrl);
      isActive = true;
    };
    // A PIN from the second step is remembered before the hub is asked. When the code is requested
    // again no PIN is passed, and the default reuses the remembered one, so that the hub and the
    // later activation work with the same PIN.
    const parameters: EnrolmentParameters = {
      sensor: isAdmitted ? sensor : undefined,
      steps: this.steps(async (chosen = pin) => this.askHub('attivazione', (pin = chosen)), activate),
    };
    const choices = await this.modals.show<EnrolmentChoices>(
      () => import('./enrolment-view').then((m) => m.EnrolmentView),
      parameters,
      { backdropDismiss: false },
    );
    // The flag decides, not the modal's result: a token that was activated counts as enrolled even
    // if the modal closed without choices.
    if (!isActive) return false;
    // Hands the PIN to the running login attempt, with whether biometrics were chosen.
    this.attempt.enrolled(pin, !!choices?.biometrica);
    // Remembers the customer's answer about biometrics, true meaning refused, but only if the view
    // was given a sensor. Otherwise there was no choice to record.
    if (parameters.sensor) await this.storage.setItem(SECRET_KEYS.refused('login'), !choices?.biometrica);
    // The login waits for neither the permission nor the registration.
    void (choices?.notifiche ? this.push.switchOn() : this.push.switchOff());
    return true;
  }

  /** Frees the place of the customer's token, so that he can have it here. */
  async resetLicenza(): Promise<void> {
    // No PIN is needed to deactivate. A failure is thrown as an explanation for the customer.
    await this.askHub('disattivazione');
  }

  /** Takes a token off this phone. */
  async disattivazioneLicenza(account: string): Promise<void> {
    // The user code stands behind the first "-".
    const codiceUtente = account.slice(account.indexOf('-') + 1);
    // The audit entry names the user of the removed token, who need not be the one now logging in.
    // The account "AB-123" gives "123", and one without "-" is used whole, since -1 + 1 is 0.
    try {
      await this.smartOtp.deactivate(account);
      this.log('DISATTIVAZIONE_LICENZA_PLUGIN_SMARTOTP', 'OK', undefined, codiceUtente);
    } catch (refusal) {
      const reason = `Errore nel metodo del plugin disableSCOtpFromDevice: ${codeOf(refusal)}`;
      this.log('DISATTIVAZIONE_LICENZA_PLUGIN_SMARTOTP', 'KO', reason, codiceUtente);
      // Passed on unchanged, unlike in activate and askHub, which throw a text or an explanation
      // instead.
      throw refusal;
    }
  }

  /**
   * Describes the three steps for the view as data. The view supplies the field values by name to
   * run, and the two callbacks do the work.
   */
  private steps(
    askHub: (pin?: string) => Promise<void>,
    activate: (smsCode: string) => Promise<void>,
  ): readonly EnrolmentStep[] {
    // Step 2 with btnConferma gets the button key tokenSoftwareEnrll.step2-modal.btnConferma.
    const step = (number: number, button: string) => ({
      title: `${TEXTS}.step${number}-modal.title`,
      text: `${TEXTS}.step${number}-modal.descrizione`,
      button: `${TEXTS}.step${number}-modal.${button}`,
    });
    const messages = {
      pattern: 'smartOtp.validation.formatoNonCorretto',
      passwordMatch: 'generic.validation.pinNonCoincide',
    };
    // The name nuovoPin becomes the field nuovoPinEnrl. The repeats entry and the run callback
    // below use that full name, so the suffix has to change in all of these places together.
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
          },
        ],
        run: ({ codiceSmsEnrl = '' }) => activate(codiceSmsEnrl),
        resend: {
          question: `${TEXTS}.step3-modal.descrizionelnkReinviaPassword`,
          label: `${TEXTS}.step3-modal.lnkReinviaPassword`,
          // Called without an argument on purpose: a value passed here would replace the
          // remembered PIN.
          run: () => askHub(),
        },
      },
    ];
  }

  private async activate(pin: string, smsCode: string): Promise<void> {
    try {
      await this.smartOtp.activate(this.attempt.account(), pin, smsCode);
      this.log('ATTIVAZIONE_LICENZA_PLUGIN_SMARTOTP', 'OK');
    } catch (refusal) {
      this.log(
        'ATTIVAZIONE_LICENZA_PLUGIN_SMARTOTP',
        'KO',
        `Errore nel metodo del plugin: ${codeOf(refusal)}`,
      );
      // A refusal by the plugin already carries its message; other failures are translated into
      // one first.
      throw refusal instanceof SmartOtpRefusal ? refusal.message : explainFailure(refusal, this.translate);
    }
  }

  /**
   * Works in two requests: the first fetches a one-time JWT for the activity, the second presents
   * it to the hub, with the PIN if there is one. A fresh JWT is fetched each time, also when the
   * SMS code is requested again.
   */
  private async askHub(activity: HubActivity, pin?: string): Promise<void> {
    let event = `${EVENTS[activity]}_RICHIESTA_JWT_SMARTOTP`;
    const device = JSON.stringify(await this.information.device());
    try {
      const jwt = await this.hub.getOneShotHubJWT(activity);
      this.log(event, 'OK', device);
      // The event name moves on between the two requests, so the catch block logs the one that
      // failed.
      event = `${EVENTS[activity]}_HUB_SMARTOTP`;
      await this.hub.callHub(activity, jwt, pin);
      this.log(event, 'OK');
    } catch (failure) {
      // Only the first event name contains JWT. If that request fails the device data is logged,
      // and if the hub call fails the failure itself is.
      this.log(event, 'KO', event.includes('JWT') ? device : JSON.stringify(failure));
      throw explainFailure(failure, this.translate);
    }
  }

  /**
   * The user defaults to the name typed in the current login; only the removal of a token passes
   * another one.
   */
  private log(event: string, esito: 'OK' | 'KO', informazioniNonStrutturate?: string, user?: string): void {
    this.auditing.logAuditing(event, {
      codiceIstituto: this.istituto.getCodiceIstituto(),
      codiceUtente: user ?? this.attempt.credentials().username,
      esito,
      informazioniNonStrutturate,
    });
  }
}

/**
 * Failures other than a plugin refusal have no result code, so the audit text then ends after the
 * colon.
 */
const codeOf = (refusal: unknown) => (refusal instanceof SmartOtpRefusal ? refusal.resultCode : '');
