import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthErrorMessage } from '@/kit/elements/auth-error-message/auth-error-message';
import { LoginAttempt } from '../login/login-attempt';
import { VadereDadudServices } from '@/orders/authenticator/vadere-dadud-services';

/** While the phone is offline, lets the customer approve scanned codes instead of logging in. */
@Component({
  selector: 'offline-approval',
  imports: [AuthErrorMessage, IonButton, TranslatePipe],
  template: `
    <h1>{{ 'GENERIC.WELCOME' | translate }}</h1>
    <p>{{ 'vadereDadud.login.descrizioneOffline' | translate }}</p>
    <ion-button expand="block" (click)="requests.processRecuperaOperazione('qrcode')">
      {{ 'vadereDadud.init-recupera-operazione.btnApprova' | translate }}
    </ion-button>
    <button type="button" class="link" (click)="goToOnline()">
      {{ 'vadereDadud.login.btnGoToOnline' | translate }}
    </button>
    @if (isStillOffline()) {
      <auth-error-message errorMessage="vadereDadud.erroreNoConnection" />
    }
  `,
  styles: `
    .link {
      margin: 4px 0 12px;
    }
  `,
})
export class OfflineApproval {
  protected readonly requests = inject(VadereDadudServices);
  protected readonly isStillOffline = signal(false);

  constructor() {
    // The login must not go on by itself when the connection is back: somebody else may hold the phone.
    inject(LoginAttempt).next = undefined;
  }

  /** If the phone is online again, the event makes `PhoneStart` show the login. */
  protected goToOnline(): void {
    this.isStillOffline.set(!navigator.onLine);
    if (navigator.onLine) dispatchEvent(new Event('online'));
  }
}
