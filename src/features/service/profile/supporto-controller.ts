/*
 * Shows whether the video support is on and switches it with a single button. The service's isOn
 * signal is the only state: the texts derive from it, and a tap reads it to choose between
 * logout() and init(). If the service switches itself off after a failed call, the screen
 * therefore follows without further work here.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { logError } from '@/core/utility/log-error';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { NotifyService } from '@/kit/overlays/notify-service';
import { shieldFromSecondTap } from '@/kit/overlays/tap-shield';
import { ProfilePage } from './profile-page';
import { SupportoBandyerService } from './supporto-bandyer-service';

const TEXTS = 'profilo.lbl.cobrowse';

/** Lets the customer switch video calls with the help desk on and off. */
@Component({
  selector: 'supporto-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [IonButton, ProfilePage, RichText, TranslatePipe],
  template: `
    <profile-page>
      <rich-text [text]="'profilo.lbl.cobrowse.abilitacontatto' | translate: { asWritten: true }" />
      <p role="status">
        <strong>{{ texts().state | translate }}</strong>
      </p>
      <ion-button expand="block" (click)="toggleAbilitazioneUtente()">{{
        texts().button | translate
      }}</ion-button>
    </profile-page>
  `,
})
export class SupportoController {
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);
  private readonly support = inject(SupportoBandyerService);

  protected readonly texts = computed(() =>
    this.support.isOn()
      ? { state: `${TEXTS}.contratto_abilitato`, button: `${TEXTS}.btn_disabilita` }
      : { state: `${TEXTS}.contratto_disabilitato`, button: `${TEXTS}.btn_abilita` },
  );

  protected async toggleAbilitazioneUtente(): Promise<void> {
    try {
      await this.loading.during(this.support.isOn() ? this.support.logout() : this.support.init());
      // After a success the same button offers the opposite action, so a quick second tap would
      // undo the first.
      shieldFromSecondTap();
    } catch (error) {
      logError('The video support could not start', error);
      // A string is the library's own message, which the service has already shown in an alert.
      // Other errors, such as the one videoStart() throws for an incomplete configuration, have
      // had no popup yet and get a general one.
      if (typeof error !== 'string') await this.notify.showAlertErrore('', `${TEXTS}.nonAvviato`);
    }
  }
}
