import { Injectable, Injector, Type, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Biometrics } from '@/device/biometrics';
import { RsaToken } from '@/device/rsa-token';
import { LoadingService } from '@/core/async/loading-service';
import { TokenSoftware } from '@/core/authenticators/token-software';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { preloginSettings } from '@/core/session/bank-parameters';
import { Credenziali, GlobalServices } from '@/core/session/global-services';
import { LanguageService } from '@/core/texts/language-service';
import { logError } from '@/core/utility/log-error';
import { UNREACHABLE, whyBlocked } from './gateway/login-refusal';
import { isWrongCredential } from '@/core/session/is-wrong-credential';
import { credentialsDue } from './login/credentials-due';
import { OammsAuthService } from './gateway/oamms-auth-service';
import { explainFailure } from './login/explain-failure';
import { LoginAttempt } from './login/login-attempt';
import { CambioObbligatorio, SecondoPasso } from './login/login-outcome';
import { LoginServices } from './login/login-services';
import { LOGIN_SETTINGS } from './login-settings';
import { RememberedUsers } from './remembered-user';
import { SessionLifecycle } from './session/session-lifecycle';

export interface Refusal {
  /** A text or its key. */
  readonly message: string;
  /** A component that offers the customer a way back into the account. It gets the login form as an input. */
  readonly wayBack?: Type<unknown>;
  /** The bank has refused the credentials: stored ones must not be sent again. */
  readonly isWrong?: boolean;
}

/** Runs the login when the customer submits the form. Loaded once the form shows. */
@Injectable({ providedIn: 'root' })
export class LoginSubmission {
  private readonly attempt = inject(LoginAttempt);
  private readonly auth = inject(OammsAuthService);
  private readonly biometrics = inject(Biometrics);
  private readonly global = inject(GlobalServices);
  private readonly settings = preloginSettings(LOGIN_SETTINGS);
  private readonly injector = inject(Injector);
  private readonly languages = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly navigation = inject(Navigation);
  private readonly remembered = inject(RememberedUsers);
  private readonly root = inject(RootContext);
  private readonly phone = inject(TokenSoftware);
  private readonly rsaToken = inject(RsaToken);
  private readonly services = inject(LoginServices);
  private readonly session = inject(SessionLifecycle);
  private readonly translate = inject(TranslateService);

  /**
   * Resolves with the error that the form must show; undefined if there is none, for example because the customer is
   * logged in.
   */
  async run(credentials: Credenziali, isToRemember: boolean): Promise<Refusal | undefined> {
    this.attempt.wishes = { saveCredential: isToRemember, mostraSaldo: this.remembered.mostraSaldo() };
    const refusal = await this.root.whileApproving(async () => {
      try {
        const message = await this.lead(credentials, isToRemember);
        return message ? { message } : undefined;
      } catch (failure) {
        this.attempt.leave();
        const wayBack = await this.findWayBack(credentials);
        // If the customer can neither type a code nor unlock their account, their credentials are dropped.
        if (!wayBack) this.attempt.refused = undefined;
        return {
          message:
            (this.settings().nuovoFlussoSelfReset && whyBlocked(this.auth.refusal)) ||
            explainFailure(failure, this.translate),
          wayBack,
          isWrong: !!this.auth.refusal || isWrongCredential(failure),
        };
      }
    });
    // The login may have switched the app to another bank or back, so load the texts again.
    void this.languages.loadParts([]);
    return refusal;
  }

  private async lead(credentials: Credenziali, isToRemember: boolean): Promise<string | undefined> {
    const outcome = await this.loading.during(() => this.services.login(credentials));
    switch (outcome.type) {
      case 'SUCCESS':
        return await this.enter(isToRemember);
      case 'GESTIONE_STEP2':
        return (await this.passSecondStep(outcome.data)) ? await this.enter(isToRemember) : undefined;
      case 'CAMBIO_OBBLIGATORIO_CREDENZIALI':
        return await this.changeCredentials(outcome.data);
      case 'DISPOSITIVO_NON_DISPONIBILE':
        return outcome.message;
      case 'ABBANDONATO':
        return undefined;
    }
  }

  /**
   * What the customer can do after a refusal, if anything. If the connection was lost after they had typed a code from
   * the bank, they can type it again.
   */
  private async findWayBack({ otpPin }: Credenziali): Promise<Type<unknown> | undefined> {
    const { refusal } = this.auth;
    if (!refusal && !(refusal === null && otpPin)) return undefined;
    return this.loading
      .during(async () => {
        const [{ WayBack }, { SelfReset }] = await Promise.all([
          import('./way-back/way-back'),
          import('./way-back/self-reset'),
        ]);
        const way = this.injector.get(WayBack);
        // The form had no field for a code, so an earlier code has been used or was for somebody else.
        if (otpPin === undefined) way.codeBy.set(undefined);
        return (await way.find()) ? SelfReset : undefined;
      })
      .catch(() => undefined);
  }

  /** Resolves with the text key of an error, if the change can't begin. */
  async changeCredentials(info: CambioObbligatorio): Promise<string | undefined> {
    const canChange = credentialsDue(info).length > 0;
    if (canChange && (await this.navigation.navigateTo('app.auth.cambioCredenziali', { info }))) {
      return undefined;
    }
    this.attempt.leave();
    return canChange ? UNREACHABLE : 'auth.form.cambioCredenziali';
  }

  /** Offers to store the credentials for biometrics. The login succeeds even if that fails. */
  private async keepCredentials(): Promise<void> {
    try {
      const { KeepingCredentials } = await import('./on-phone/keeping-credentials');
      await this.injector.get(KeepingCredentials).run();
    } catch (error) {
      logError('The credentials could not be stored', error);
    }
  }

  /** Switches on notifications if the bank requires them, unless the token on this phone is another customer's. */
  private async forceNotifications(): Promise<void> {
    const isWanted = this.global.prelogin().rsaPushKaleyra && this.settings().forzaNotifichePush;
    if (!isWanted || !this.rsaToken.available || (await this.phone.isOfAnother())) return;
    const { PushNotificationServices } = await import('../pushnotification/push-notification-services');
    await this.injector.get(PushNotificationServices).switchOn();
  }

  private async passSecondStep(step: SecondoPasso): Promise<boolean> {
    const { SecondStep } = await this.loading.during(import('./second-step/second-step'));
    const isIn = await this.injector.get(SecondStep).pass(step);
    if (!isIn) this.attempt.leave();
    return isIn;
  }

  private async enter(isWanted: boolean): Promise<string | undefined> {
    // Only remembered customers can use biometrics for the next login.
    const isToRemember = isWanted || !!this.attempt.way.wantsBiometrics;
    if (isToRemember && (await this.biometrics.sensor())) await this.keepCredentials();
    return this.loading.during(async () => {
      if (isToRemember) {
        // The login succeeds even if the user can't be remembered.
        await this.remembered.keep().catch(() => undefined);
      }
      this.global.mostraSaldo.set(this.remembered.mostraSaldo());
      void this.forceNotifications();
      return (await this.session.start()) ? undefined : UNREACHABLE;
    });
  }
}
