import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation, stateParams } from '@/core/navigation/navigation';
import { OutcomeHeading } from '@/kit/elements/outcome-heading/outcome-heading';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';

/** Result of the application for a credit card. */
@Component({
  selector: 'carte-amex-esito',
  host: { class: 'ion-page' },
  imports: [IonButton, IonContent, OutcomeHeading, RichText, ScreenHeader, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      @if (esitoPositivo) {
        <outcome-heading
          title="carteamex.TRANSACTION.DONE"
          subtitle="carteamex.richiesta.richiestaCarteAmex"
        />
        <rich-text [text]="'carteamex.esitoPositivo-HTML' | translate: { asWritten: true }" />
      } @else if (esitoPositivo === false) {
        <outcome-heading failed title="TRANSACTION.FAIL" subtitle="carteamex.richiesta.richiestaCarteAmex" />
      } @else {
        <outcome-heading failed title="TRANSACTION.UNKNOWN" subtitle="generic.esitoNonNoto" />
      }
      <ion-button expand="block" fill="outline" (click)="tornaAllaHome()">{{
        'carteamex.esito.tornaAllaHomePage' | translate
      }}</ion-button>
    </ion-content>
  `,
})
export class CarteAmexEsito {
  private readonly navigation = inject(Navigation);
  protected readonly esitoPositivo = stateParams('logged.carteamex.esito').esitoPositivo ?? null;

  protected tornaAllaHome(): void {
    void this.navigation.navigateTo('logged.home');
  }
}
