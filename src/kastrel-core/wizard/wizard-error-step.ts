/*
 * Shows a failure in fixed, translated words; no detail of the error comes in. The button calls
 * reset on the injected KstWizard, so the step works only where one can be injected.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { alertOutline } from 'ionicons/icons';
import { CoreIcon } from '../components/icon/core-icon';
import { KstWizard } from './kst-wizard';
import { StepFooter } from './step-footer';

/** The last step of most wizards: something failed. Its button leads back to the first step. */
@Component({
  selector: 'wizard-error-step',
  imports: [CoreIcon, IonButton, StepFooter, TranslatePipe],
  template: `
    <div class="sign"><core-icon [icon]="icon" /></div>
    <h1>{{ 'TRANSACTION.FAIL' | translate }}</h1>
    <p>{{ 'TRANSACTION.FAIL_DESC' | translate }}</p>
    @if (backButton()) {
      <step-footer>
        <ion-button expand="block" fill="outline" (click)="wizard.reset()">
          {{ 'GENERIC.BACK' | translate }}
        </ion-button>
      </step-footer>
    }
  `,
  styleUrl: 'wizard-error-step.css',
})
export class WizardErrorStep {
  /**
   * With false the whole footer goes, and the step itself offers no way back.
   */
  readonly backButton = input(true);

  /**
   * Not private, because the template calls it.
   */
  protected readonly wizard = inject(KstWizard);
  protected readonly icon = alertOutline;
}
