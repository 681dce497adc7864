import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OutcomeHeading } from '../elements/outcome-heading/outcome-heading';
import { KstWizard } from './kst-wizard';
import { StepFooter } from '../elements/step-footer/step-footer';

/** The step that most wizards show after an error. Its button leads back to the first step. */
@Component({
  selector: 'wizard-error-step',
  imports: [IonButton, OutcomeHeading, StepFooter, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <outcome-heading failed title="TRANSACTION.FAIL" subtitle="TRANSACTION.FAIL_DESC" />
    @if (backButton()) {
      <step-footer>
        <ion-button expand="block" fill="outline" (click)="wizard.reset()">
          {{ 'GENERIC.BACK' | translate }}
        </ion-button>
      </step-footer>
    }
  `,
})
export class WizardErrorStep {
  readonly backButton = input(true);

  protected readonly wizard = inject(KstWizard);
}
