import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { CoreInput } from '@/kit/fields/input/core-input';
import { ModalRef } from '@/kit/overlays/modal-ref';

/**
 * Asks how often an order without an end should appear in the calendar. Open it with `SHEET`. Closes with the number.
 */
@Component({
  selector: 'numero-ricorrenze',
  imports: [CoreInput, CoreSheet, IonButton, ReactiveFormsModule, TranslatePipe],
  template: `
    <core-sheet label="GENERIC.ADD_TO_CALENDAR">
      <form [formGroup]="form" (ngSubmit)="form.valid && modal.closeModal(+form.value.numeroRip!)">
        <core-input
          type="number"
          formControlName="numeroRip"
          label="GENERIC.CALENDARPERIODICALPOPUP.LABEL"
          [maxlengthValidation]="2"
          [messages]="{ required: wrong, pattern: wrong }"
        />
        <ion-button type="submit" expand="block">{{ 'GENERIC.CONFIRM' | translate }}</ion-button>
      </form>
    </core-sheet>
  `,
  styles: 'form { padding: 0 var(--kst-gap) var(--kst-gap); }',
})
export class NumeroRicorrenze {
  protected readonly modal = inject<ModalRef<number>>(ModalRef);
  protected readonly wrong = 'GENERIC.CALENDARPERIODICALPOPUP.ALERT';
  protected readonly form = new FormGroup({
    numeroRip: new FormControl('', [Validators.required, Validators.pattern('0?[1-9]|[1-9][0-9]')]),
  });
}
