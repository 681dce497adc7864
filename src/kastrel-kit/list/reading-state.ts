import { ChangeDetectionStrategy, Component, Signal, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { cloudOfflineOutline } from 'ionicons/icons';
import { IconCircle } from './icon-circle';

/**
 * In place of what is still being read, or could not be read. What stands inside shows meanwhile, grey and of the
 * final height; by default two lines:
 *
 *     <reading-state [reading]="detail" (retry)="detail.begin(payment())"><detail-rows /></reading-state>
 */
@Component({
  selector: 'reading-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconCircle, IonButton, TranslatePipe],
  template: `
    @if (reading().failed()) {
      <div role="alert">
        <p><icon-circle [icon]="icon" />{{ message() || 'generic.elenco.nonDisponibile' | translate }}</p>
        <ion-button fill="outline" expand="block" (click)="retry.emit()">{{
          'generic.elenco.riprova' | translate
        }}</ion-button>
      </div>
    } @else if (reading().value() === undefined) {
      <div aria-hidden="true">
        <ng-content>
          <div class="waiting">nnnnnnnnnnnnnnnnnn</div>
          <div class="waiting">nnnnnnnnnnnn</div>
        </ng-content>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      display: flex;
      align-items: center;
      gap: 12px;
      margin: 0 0 12px;
    }
  `,
})
export class ReadingState {
  readonly reading = input.required<{ readonly failed: Signal<boolean>; readonly value: Signal<unknown> }>();
  /** Text key or ready text, for who knows more than that it failed. */
  readonly message = input('');

  readonly retry = output();

  protected readonly icon = cloudOfflineOutline;
}
