import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '@/core/navigation/navigation';
import { ButtonCooldown } from '../../overlays/button-cooldown';
import { StepFooter } from './step-footer';

/** The end of every outcome: the way home, and before it what a screen has besides. */
@Component({
  selector: 'outcome-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, StepFooter, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <step-footer>
      <ion-button fill="outline" [disabled]="rest.isOn()" (click)="navigation.navigateTo('logged.home')">
        {{ 'generic.vaiAllaHome' | translate }}
      </ion-button>
      <ng-content />
    </step-footer>
  `,
})
export class OutcomeFooter {
  protected readonly navigation = inject(Navigation);
  /** It stands where the button was that has sent the order: nobody leaves an outcome unread. */
  protected readonly rest = new ButtonCooldown();

  constructor() {
    this.rest.begin();
  }
}
