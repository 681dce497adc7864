import { ChangeDetectionStrategy, Component, Signal, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { cloudOfflineOutline } from 'ionicons/icons';
import { ListNotice } from './list-notice';

/**
 * In place of what is still being read, or could not be read. What stands inside shows meanwhile, grey and of the
 * final height; by default two lines:
 *
 *     <reading-state [reading]="detail" (retry)="detail.begin(payment())"><detail-rows /></reading-state>
 */
@Component({
  selector: 'reading-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, ListNotice, TranslatePipe],
  template: `
    @if (reading().failed()) {
      <list-notice role="alert" [icon]="icon" [text]="message() || 'generic.elenco.nonDisponibile'">
        <ion-button fill="outline" (click)="retry.emit()">{{
          'generic.elenco.riprova' | translate
        }}</ion-button>
      </list-notice>
    } @else if (reading().value() === undefined) {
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
export class ReadingState {
  readonly reading = input.required<{ readonly failed: Signal<boolean>; readonly value: Signal<unknown> }>();
  /** Text key or ready text, for who knows more than that it failed. */
  readonly message = input('');

  readonly retry = output();

  protected readonly icon = cloudOfflineOutline;
}
