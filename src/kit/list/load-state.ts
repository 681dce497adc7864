import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { cloudOfflineOutline } from 'ionicons/icons';
import { Subject } from 'rxjs';
import { ListNotice } from './list-notice';
import type { Reloadable } from './loadable';

/**
 * Shows placeholders while content loads, or a failure with a button to retry. Content placed inside replaces the
 * default placeholder of two lines:
 *
 *     <load-state [loadable]="detail"><detail-rows /></load-state>
 */
@Component({
  selector: 'load-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, ListNotice, TranslatePipe],
  template: `
    @if (loadable().failed()) {
      <list-notice role="alert" [icon]="icon" [text]="message() || 'generic.elenco.nonDisponibile'">
        <ion-button fill="outline" (click)="readAgain()">{{
          'generic.elenco.riprova' | translate
        }}</ion-button>
      </list-notice>
    } @else if (loadable().value() === undefined) {
      <div aria-hidden="true">
        <ng-content>
          <div class="waiting">nnnnnnnnnnnnnnnnnn</div>
          <div class="waiting">nnnnnnnnnnnn</div>
        </ng-content>
      </div>
    }
  `,
  styles: ':host { display: block; }',
})
export class LoadState {
  readonly loadable = input.required<Reloadable>();
  /** Text key or ready text that replaces the general error message. */
  readonly message = input('');

  private readonly tapped = new Subject<void>();
  /** A screen that listens to this handles the retry itself, for example to reload more than `loadable`. */
  readonly retry = outputFromObservable(this.tapped);

  protected readonly icon = cloudOfflineOutline;

  protected readAgain(): void {
    if (this.tapped.observed) this.tapped.next();
    else void this.loadable().again();
  }
}
