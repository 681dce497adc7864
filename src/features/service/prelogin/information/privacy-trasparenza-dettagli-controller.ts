/*
 * Shows the title and text of one privacy page. It loads nothing itself: the page arrives as the
 * navigation parameter `pagina`, which the list sets when an entry without an `href` is tapped.
 */
import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { stateParams } from '@/core/navigation/navigation';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';

@Component({
  selector: 'privacy-trasparenza-dettagli-controller',
  host: { class: 'ion-page' },
  imports: [IonContent, RichText, ScreenHeader, TranslatePipe],
  template: `
    <screen-header backButton settingsButton (back)="location.back()" />
    <ion-content class="ion-padding">
      @if (page; as page) {
        <h1>{{ page.testo | translate }}</h1>
        @if (page.descrizione) {
          <rich-text [text]="page.descrizione | translate: { asWritten: true }" />
        }
      }
    </ion-content>
  `,
})
export class PrivacyTrasparenzaDettagliController {
  protected readonly location = inject(Location);
  /**
   * Read once, when the component is created. The template checks it first, so that without the
   * parameter only the header appears, and it leaves out the text if `descrizione` is missing.
   */
  protected readonly page = stateParams('logged.impostazioniprivacytrasparenza.dettagli').pagina;
}
