import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '@/core/navigation/navigation';
import { ButtonCooldown } from '../../overlays/button-cooldown';
import { StepFooter } from './step-footer';

/** The buttons below an outcome: one that leads to the home page, and those that the screen adds. */
@Component({
  selector: 'outcome-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, StepFooter, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <step-footer>
      <ion-button fill="outline" [disabled]="cooldown.isOn()" (click)="navigation.navigateTo('logged.home')">
        {{ 'generic.vaiAllaHome' | translate }}
      </ion-button>
      <ng-content />
    </step-footer>
  `,
})
export class OutcomeFooter {
  protected readonly navigation = inject(Navigation);
  /** Disabled at first: the button appears where the submit button was, and a second tap would skip the outcome. */
  protected readonly cooldown = new ButtonCooldown();

  constructor() {
    this.cooldown.begin();
  }
}
