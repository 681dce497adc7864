import { Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { Day } from '@/core/formats/dates';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { OammsAuthService } from '../gateway/oamms-auth-service';
import { AuthErrorMessage } from '@/kit/elements/auth-error-message/auth-error-message';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreInput } from '@/kit/fields/input/core-input';
import { NotifyService } from '@/kit/overlays/notify-service';
import { explainFailure } from '../login/explain-failure';
import { LoginSubmission } from '../login-submission';
import { LoginZezService } from './login-zez-service';

const TEXTS = 'auth.migrazionezez';
/** The bank that has been taken over, as the identity server knows it. */
const ISTITUTO_MIGRAZIONE = 'ZOV';
const USERNAME_DIGITS = 8;

/** Customers of a bank that was taken over log in once with their old credentials, and get a new user code. */
@Component({
  selector: 'login-zez-controller',
  host: { class: 'ion-page' },
  imports: [
    AuthErrorMessage,
    CoreInput,
    IonButton,
    IonContent,
    ReactiveFormsModule,
    RichText,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'login-zez.html',
  styles: `
    p {
      margin: 0 0 12px;
    }

    ion-button {
      margin-top: 20px;
    }
  `,
})
export class LoginZezController {
  private readonly auth = inject(OammsAuthService);
  private readonly loading = inject(LoadingService);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);
  private readonly services = inject(LoginZezService);
  private readonly submission = inject(LoginSubmission);
  private readonly translate = inject(TranslateService);

  protected readonly needMoreInfo = signal(false);
  protected readonly erroreUtenteNonCeduto = signal(false);
  protected readonly loginErrorMessage = signal('');
  protected readonly form = new FormGroup({
    username: new FormControl('', { nonNullable: true }),
    password: new FormControl('', { nonNullable: true }),
    dataDiNascita: new FormControl<Day | null>(null),
  });

  protected goToLogin(): void {
    void this.navigation.enter('app.auth.login');
  }

  protected async loginZez(): Promise<void> {
    if (this.form.invalid) {
      this.form.markAllAsTouched();
      return;
    }
    this.loginErrorMessage.set('');
    this.erroreUtenteNonCeduto.set(false);
    try {
      this.loginErrorMessage.set((await this.nuovoLogin()) ?? '');
    } catch (failure) {
      this.loginErrorMessage.set(this.explain(failure));
    }
  }

  /** Resolves with the text key of an error, if the customer can't go on. */
  private async nuovoLogin(): Promise<string | undefined> {
    const { username: typed, password, dataDiNascita } = this.form.getRawValue();
    const username = typed.padStart(USERNAME_DIGITS, '0');
    this.form.controls.username.setValue(username);
    const birth = this.needMoreInfo() && { dataDiNascita: dataDiNascita?.split('-').reverse().join('-') };
    const migrazione = { istitutoMigrazione: ISTITUTO_MIGRAZIONE, ...birth };
    const outcome = await this.root.whileApproving(() =>
      this.loading.during(this.services.login({ username, password, migrazione })),
    );
    switch (outcome.type) {
      case 'CAMBIO_OBBLIGATORIO_CREDENZIALI':
        return this.submission.changeCredentials(outcome.data);
      case 'DISPOSITIVO_NON_DISPONIBILE':
        return outcome.message;
      case 'ABBANDONATO':
        return undefined;
      default:
        await this.navigation.navigateTo('app.auth.displayCredentialZez');
        return undefined;
    }
  }

  /** Explains why the login failed. Opens the normal login for customers who can only go on there. */
  private explain(failure: unknown): string {
    const { refusal } = this.auth;
    const { message = '', extraData } = refusal ?? {};
    const isBirthMissing = message.includes('Data di Nascita Richiesta');
    if (refusal) this.needMoreInfo.set(isBirthMissing || !!extraData?.dataDiNascitaRequired);
    if (isBirthMissing) {
      return `${TEXTS}.loginzez.dataDiNascitaRichiesta`;
    }
    if (message.includes('Utente Non Ceduto')) {
      this.erroreUtenteNonCeduto.set(true);
      return `${TEXTS}.loginzez.utenteNonCeduto`;
    }
    if (message.includes('Utente Migrato')) {
      this.sendToLogin('utenteMigrato', 'message');
    } else if (message.includes('Utenza Bloccata') && extraData) {
      this.sendToLogin(
        'utenteBloccato',
        extraData.utenteCondiviso ? 'utenteCondiviso' : 'utenteNonCondiviso',
      );
    }
    return explainFailure(failure, this.translate);
  }

  private sendToLogin(state: string, text: string): void {
    this.goToLogin();
    void this.notify.showAlertErrore(`${TEXTS}.${state}.titolo`, `${TEXTS}.${state}.${text}`);
  }
}
