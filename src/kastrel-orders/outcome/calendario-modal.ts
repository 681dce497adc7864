/*
 * An outcome sheet with a heading and, when the opener passes `hasCalendar` as true, a button
 * below it. The component keeps no state: the injected `ModalRef` brings the parameters in and
 * takes the result back out.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OutcomeHeading } from '../../kastrel-kit/elements/outcome-heading/outcome-heading';
import { ModalRef } from '../../kastrel-kit/overlays/modal-ref';
import { CoreSheet } from '../../kastrel-kit/elements/sheet/core-sheet';

/** An order now stands in the calendar. Open it with `SHEET`; it closes with true when the user wants to go there. */
@Component({
  selector: 'calendario-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSheet, IonButton, OutcomeHeading, TranslatePipe],
  template: `
    <core-sheet label="generic.esito">
      <outcome-heading title="GENERIC.ADDED_TO_CALENDAR_MESSAGE" />
      @if (modal.parameters.hasCalendar) {
        <ion-button expand="block" (click)="modal.closeModal(true)">
          {{ 'generic.vaiAlCalendario' | translate }}
        </ion-button>
      }
    </core-sheet>
  `,
  styles: 'ion-button { margin: 0 var(--kst-gap) var(--kst-gap); }',
})
export class CalendarioModal {
  /**
   * The result type is `true` alone, so the template cannot close the sheet with false.
   * `hasCalendar` is read from the parameters.
   */
  protected readonly modal = inject<ModalRef<true, { readonly hasCalendar: boolean }>>(ModalRef);
}
