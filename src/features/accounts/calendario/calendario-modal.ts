import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OutcomeHeading } from '@/kit/elements/outcome-heading/outcome-heading';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';

interface CalendarioParameters {
  /** Text key of the result. */
  readonly message: string;
  readonly hasCalendar: boolean;
}

/**
 * Tells the customer that an order was added to the calendar or removed from it. Open it with `SHEET`; it closes with
 * true if the customer wants to see the calendar.
 */
@Component({
  selector: 'calendario-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSheet, IonButton, OutcomeHeading, TranslatePipe],
  template: `
    <core-sheet label="generic.esito">
      <outcome-heading [title]="modal.parameters.message" />
      @if (modal.parameters.hasCalendar) {
        <ion-button expand="block" (click)="modal.closeModal(true)">
          {{ 'generic.vaiAlCalendario' | translate }}
        </ion-button>
      }
    </core-sheet>
  `,
  styles: `
    outcome-heading,
    ion-button {
      margin: 0 var(--kst-gap) var(--kst-gap);
    }
  `,
})
export class CalendarioModal {
  protected readonly modal = inject<ModalRef<true, CalendarioParameters>>(ModalRef);
}
