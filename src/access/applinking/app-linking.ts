import { Injectable, inject } from '@angular/core';
import { LoadingService } from '@/core/async/loading-service';
import { Navigation } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { RootContext } from '@/core/root-context';
import { SMART_OTP } from '@/core/session/credential-codes';
import { GlobalServices } from '@/core/session/global-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { AppLinkingRequest, readAppLinkingRequest } from './app-linking-request';
import { LinkedToken } from './linked-token';

/** Pause between two checks whether the app is ready to open a link's screen. */
const SETTLE_MS = 100;

/**
 * Handles the links that open the app: requests of payment providers, and activations of the RSA token. Never logs what
 * a link contains.
 */
@Injectable({ providedIn: 'root' })
export class AppLinking {
  private readonly global = inject(GlobalServices);
  private readonly loading = inject(LoadingService);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);
  private readonly token = inject(LinkedToken, { optional: true });

  /** The latest request. Earlier ones that are still waiting are dropped, because the customer has tried again. */
  private newest?: AppLinkingRequest;

  async follow(link: string): Promise<void> {
    const request = read(link);
    if (request) this.newest = request;
    // The screen that opens after a login would replace the request's screen, so requests wait for the end of the
    // login. Activation links don't: the login itself may be waiting for the activation.
    const mayLogIn = !!request && !this.root.loggedIn();
    const isLoggingIn = () => mayLogIn && (this.loading.level() > 0 || this.isHalfway());
    do {
      await new Promise((resolve) => setTimeout(resolve, SETTLE_MS));
    } while (
      !this.navigation.currentState() ||
      this.navigation.esisteGiaUnaNavigazioneInCorso() ||
      isLoggingIn()
    );

    if (!request) {
      await this.token?.activate(link);
      return;
    }
    if (request !== this.newest) return;
    this.newest = undefined;

    if (!request.confirm_URI || !request.TPP_Redirect_URI) {
      await this.followEarlierForm(request);
    } else if (request.tipoToken === 'RSA') {
      await this.open('app.applinking.rsa', request);
    } else if (request.tipoToken === SMART_OTP) {
      await this.open('app.applinking.smartotp', request);
    }
  }

  /**
   * A login has begun and isn't complete: it may be waiting for the customer, for example to change their credentials.
   */
  private isHalfway(): boolean {
    return !this.root.loggedIn() && !!this.global.credenziali().originalUsername;
  }

  /**
   * For requests without `confirm_URI` or `TPP_Redirect_URI`. With a smart OTP, the customer copies a code to the
   * provider's page; with an RSA token, they approve the operation that is pending at the bank.
   */
  private async followEarlierForm(request: AppLinkingRequest): Promise<void> {
    if (request.tipoToken === SMART_OTP) {
      await this.open('app.applinking.smartotp.generateotp', request);
      return;
    }
    let isInstalled;
    try {
      isInstalled = await this.token?.hasInstalledToken();
    } catch {
      console.error('Error checking if software token is installed...');
      return;
    }
    if (!isInstalled) {
      await this.refuse();
    } else if (request.action === 'login' || request.action === 'dispo') {
      await this.token?.recuperaOperazioniS44();
    } else {
      console.error('Action non gestita...');
    }
  }

  private async open(state: StateName, request: AppLinkingRequest): Promise<void> {
    await (this.navigation.has(state) ? this.navigation.openAnew(state, request) : this.refuse());
  }

  private refuse(): Promise<void> {
    return this.notify.showAlertErrore(
      'gestioneErroriRest.titolo',
      'generic.tokenNonInstallato',
      'gestioneErroriRest.bottoneTitolo',
    );
  }
}

function read(link: string): AppLinkingRequest | undefined {
  try {
    const request = readAppLinkingRequest(link);
    console.info(request ? 'Successfully matched route' : 'No match');
    return request;
  } catch {
    console.error('A link with an unusable address was dropped');
    return undefined;
  }
}
