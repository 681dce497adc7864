import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ScreenHeader } from '../screen-header/screen-header';
import { Loadable } from '../../list/loadable';
import { LoadState } from '../../list/load-state';
import { shieldFromSecondTap } from '../../overlays/tap-shield';

/** The screen behind web pages that open over the app: shown while they load, and when the customer comes back. */
@Component({
  selector: 'bridge-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, IonContent, LoadState, ScreenHeader, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      @if (opened().value()) {
        <h1>{{ texts() + '.afterRedirectionMessage' | translate }}</h1>
        <p>{{ texts() + '.backToOtherFunctions' | translate }}</p>
        <!-- The menu can't reopen these pages, because it ignores the entry of the current screen. -->
        <ion-button fill="outline" expand="block" (click)="openAgain()">{{
          'generic.pagina.apri' | translate
        }}</ion-button>
      } @else {
        @if (!opened().failed()) {
          <h1 role="status">{{ texts() + '.redirectionMessage' | translate }}</h1>
        }
        <load-state [message]="failure()" [loadable]="opened()" />
      }
    </ion-content>
  `,
  styles: ':host { display: contents; }',
})
export class BridgePage {
  /** Common start of this screen's text keys. */
  readonly texts = input.required<string>();
  /** Opens the pages. */
  readonly opened = input.required<Loadable<[], unknown>>();
  /** Text key of the error message if the pages don't open. */
  readonly failure = input.required<string>();

  protected openAgain(): void {
    shieldFromSecondTap();
    void this.opened().begin();
  }
}
