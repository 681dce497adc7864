/*
 * Shows a translated text about cookies and, if the bank's settings hold a usable address, a
 * button to the full notice. The address goes from the `accettazioneCookie` setting through
 * `outsideAddress` into the `notice` signal. That one signal decides whether the button is there
 * and is also what a tap hands to `openLink`, so the two can't disagree.
 */
import { Location } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { openOutline } from 'ionicons/icons';
import { InAppBrowser } from '@/device/in-app-browser';
import { preloginSettings } from '@/core/session/bank-parameters';
import { openLink, outsideAddress } from '@/core/utility/open-link';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { PAGE_SETTINGS } from '../page-settings';

/** Explains what the app uses cookies for, and links to the bank's full notice. */
@Component({
  selector: 'accettazione-cookie-controller',
  host: { class: 'ion-page' },
  imports: [CoreIcon, IonContent, RichText, ScreenHeader, TranslatePipe],
  template: `
    <screen-header backButton settingsButton (back)="location.back()" />
    <ion-content class="ion-padding">
      <h1>{{ 'prelogin.titoloPagina.accettazioneCookie' | translate }}</h1>
      <rich-text [text]="'cookie.pagina.descrizione' | translate: { asWritten: true }" />
      @if (notice()) {
        <button type="button" class="link" (click)="apriInformativaCookie()">
          <core-icon [icon]="openIcon" />
          {{ 'prelogin.infoCookie' | translate }}
        </button>
      }
    </ion-content>
  `,
})
export class AccettazioneCookieController {
  private readonly browser = inject(InAppBrowser);
  private readonly settings = preloginSettings(PAGE_SETTINGS);
  protected readonly location = inject(Location);

  protected readonly openIcon = openOutline;
  /**
   * The template tests this value and the tap passes it on, so the check by `outsideAddress` must
   * stay here. With the raw `href`, the button would also show for an address that the check turns
   * down.
   */
  protected readonly notice = computed(() => outsideAddress(this.settings().accettazioneCookie.href));

  protected apriInformativaCookie(): void {
    void openLink(this.browser, this.notice());
  }
}
