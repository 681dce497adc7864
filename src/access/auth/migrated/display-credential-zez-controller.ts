import { Component, DestroyRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '@/core/navigation/navigation';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { LoginAttempt } from '../login/login-attempt';
import { LoginZezService } from './login-zez-service';

/** Shows customers of a bank that was taken over their new user code, which they need for the next login. */
@Component({
  selector: 'display-credential-zez-controller',
  host: { class: 'ion-page' },
  imports: [IonButton, IonContent, RichText, ScreenHeader, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <h1>{{ 'auth.migrazionezez.displayzez.titolo' | translate }}</h1>
      <p><rich-text [text]="'auth.migrazionezez.displayzez.pre' | translate: { asWritten: true }" /></p>
      <h2>{{ username }}</h2>
      <p><rich-text [text]="'auth.migrazionezez.displayzez.post' | translate: { asWritten: true }" /></p>
      <ion-button expand="block" (click)="goToLogin()">
        {{ 'auth.migrazionezez.displayzez.gotologin' | translate }}
      </ion-button>
    </ion-content>
  `,
})
export class DisplayCredentialZezController {
  private readonly attempt = inject(LoginAttempt);
  private readonly navigation = inject(Navigation);

  protected readonly username = this.attempt.credentials().username;

  constructor() {
    inject(LoginZezService).migrazioneEffettuata();
    inject(DestroyRef).onDestroy(() => this.attempt.leave());
  }

  protected goToLogin(): void {
    void this.navigation.enter('app.auth.login');
  }
}
