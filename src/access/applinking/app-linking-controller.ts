import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { SmartOTPServices } from '@/core/authenticators/smart-otp-services';
import { Navigation, stateParams } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { SMART_OTP } from '@/core/session/credential-codes';
import { isSecureAddress } from '@/core/utility/is-secure-address';
import { logError } from '@/core/utility/log-error';
import { readUrl } from '@/core/utility/read-url';
import { OutcomeHeading } from '@/kit/elements/outcome-heading/outcome-heading';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ButtonCooldown } from '@/kit/overlays/button-cooldown';
import { closeModals } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { AppLinkingRequest } from './app-linking-request';
import { StepFooter } from '@/kit/elements/step-footer/step-footer';
import { Authenticator } from '@/orders/authenticator/authenticator';
import { SmartOtpApproval } from '@/orders/authenticator/smart-otp-approval';
import { VadereDadudServices } from '@/orders/authenticator/vadere-dadud-services';
import { OtpSoftwareTokenService, isSameSerial } from '../rsatoken/otp-software-token-service';
import { RsaApproval } from '../rsatoken/rsa-approval';
import { ProviderOutcome } from './provider-outcome';

/** How long the outcome stays on the screen before the customer returns to the provider. */
const READING_MS = 3000;
const MISSING = 'generic.tokenNonInstallato';
const UNUSABLE = 'applinking.richiestaNonValida';
const SMART_OTP_TEXTS = {
  title: 'applinking.smartOtp.title',
  access: 'applinking.credenziali.descrizione',
  pin: 'applinking.smartOtp.inserisciCodicePin',
  refuse: 'applinking.smartOtp.btnAnnulla',
  confirm: 'applinking.smartOtp.btnConferma',
  otp: 'applinking.generazione-otp.title',
  copy: 'applinking.generazione-otp.copia',
  copied: 'applinking.generazione-otp.tokenCopiato',
  closeOtp: 'applinking.generazione-otp.ok',
};
const RSA_TEXTS = {
  title: 'applinking.credenziali.title',
  access: 'applinking.credenziali.descrizione',
  pin: 'applinking.credenziali.inserisciCodicePin',
  refuse: 'applinking.credenziali.btnRifiuta',
  confirm: 'applinking.credenziali.btnConferma',
};

/** A payment provider has opened the app: the customer approves the provider's request with their software token. */
@Component({
  selector: 'app-linking-controller',
  host: { class: 'ion-page' },
  imports: [IonButton, IonContent, OutcomeHeading, ScreenHeader, StepFooter, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <div>
        @if (outcome() === undefined) {
          <h1>{{ title | translate }}</h1>
          @if (isApproved()) {
            <p role="status">{{ 'applinking.attesaEsito' | translate }}</p>
          }
        } @else {
          <outcome-heading [failed]="!!outcome()" [title]="text()" />
        }
        <step-footer>
          <ion-button fill="outline" [disabled]="cooldown.isOn()" (click)="leave()">
            {{ 'generic.campo.chiudi' | translate }}
          </ion-button>
        </step-footer>
      </div>
    </ion-content>
  `,
})
export class AppLinkingController {
  private readonly links = inject(LinkOpener);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly outcomes = inject(ProviderOutcome);
  private readonly requests = inject(VadereDadudServices);
  private readonly root = inject(RootContext);
  private readonly rsa = inject(RsaApproval);
  private readonly smartOtp = inject(SmartOTPServices);
  private readonly smartOtpApproval = inject(SmartOtpApproval);
  private readonly translate = inject(TranslateService);
  private readonly tokens = inject(OtpSoftwareTokenService);
  private readonly life = new AbortController();
  private readonly request: AppLinkingRequest = stateParams('app.applinking.rsa');

  protected readonly title = (this.request.tipoToken === SMART_OTP ? SMART_OTP_TEXTS : RSA_TEXTS).title;
  protected readonly isApproved = signal(false);
  protected readonly cooldown = new ButtonCooldown();
  /** Undefined while pending, empty after a success, otherwise an error code. */
  protected readonly outcome = signal<string | undefined>(undefined);
  protected readonly text = computed(() => {
    const code = this.outcome();
    const key = `applinking.errore.${code}`;
    if (code && this.translate.instant(key) !== key) return key;
    const { tipoToken, action } = this.request;
    if (tipoToken === SMART_OTP) return `applinking.smartOtp.transaction_${code ? 'fail' : 'done'}`;
    return `applinking.terzePartiRSA.${action === 'login' ? 'Login' : 'Dispo'}_${code ? 'KO' : 'OK'}`;
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.life.abort());
    // Open modals belong to the screen that this one has replaced.
    closeModals();
    void this.start();
  }

  protected leave(): void {
    if (this.life.signal.aborted) return;
    this.life.abort();
    void this.navigation.enter(this.root.loggedIn() ? 'logged.home' : 'app.auth.login');
  }

  private async start(): Promise<void> {
    const { confirm_URI, TPP_Redirect_URI: after, TPP_Nok_Redirect_URI: afterFailure = after } = this.request;
    // If `confirm_URI` or `TPP_Redirect_URI` is missing, the request has the older form: the customer copies a code to
    // the provider's page.
    const isTyped = !confirm_URI || !after;
    try {
      const address = decodeURIComponent(confirm_URI ?? '');
      const isUsable = isSecureAddress(address) && readUrl(after) && readUrl(afterFailure);
      if (!isTyped && !isUsable) throw UNUSABLE;
      const [token, code] = await this.find();
      if (this.life.signal.aborted) return;
      const isYes = await this.requests.ask(token, isTyped ? 'qrcode' : 'recupera', code);
      if (isYes && !isTyped) await this.follow(address);
      else this.leave();
    } catch (reason) {
      if (this.life.signal.aborted) return;
      const text = typeof reason === 'string' ? reason : UNUSABLE;
      await this.notify.showAlertErrore('ALERT.WARNING_TITLE', text, 'generic.campo.chiudi');
      this.leave();
    }
  }

  /** The token that approves the request, and the data to approve. */
  private async find(): Promise<[Authenticator, string]> {
    const { tipoToken, action, tokenSerialNumber, payload = '' } = this.request;
    if (tipoToken === SMART_OTP) {
      const account = await this.smartOtp.accountOnDevice();
      if (!account) throw MISSING;
      const token = this.smartOtpApproval.for(account, { isLinked: true });
      return [{ ...token, texts: SMART_OTP_TEXTS }, atob(payload)];
    }
    if (!tokenSerialNumber || (action !== 'login' && action !== 'dispo')) throw UNUSABLE;
    // An order without its data would be taken for a login.
    if (action === 'dispo' && !payload) throw UNUSABLE;
    const installed = await this.tokens.getTokenList();
    if (!installed.some(({ serialNumber }) => isSameSerial(serialNumber, tokenSerialNumber))) throw MISSING;
    const token = this.rsa.for(tokenSerialNumber);
    return [{ ...token, texts: RSA_TEXTS }, action === 'login' ? '' : payload];
  }

  private async follow(address: string): Promise<void> {
    this.isApproved.set(true);
    this.cooldown.begin();
    const outcome = await this.outcomes.wait(address, this.life.signal);
    if (outcome === undefined || this.life.signal.aborted) return;
    this.outcome.set(outcome);
    const { TPP_Redirect_URI: after, TPP_Nok_Redirect_URI: afterFailure = after } = this.request;
    const timer = setTimeout(() => {
      // `LinkOpener` instead of the in-app browser, because the provider may be another app.
      this.links
        .open((outcome ? afterFailure : after) ?? '')
        .catch((error: unknown) => logError("The provider's return address could not be opened", error));
      this.leave();
    }, READING_MS);
    this.life.signal.addEventListener('abort', () => clearTimeout(timer));
  }
}
