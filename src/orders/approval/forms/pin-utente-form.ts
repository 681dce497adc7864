import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CredentialForm } from '../credential-form';
import { ApprovalStep } from '../approval-step';
import { PinPositions } from '../pin-positions';

/** Form for the requested digits of the user PIN. */
@Component({
  selector: 'pin-utente-form',
  imports: [CredentialForm, PinPositions, ReactiveFormsModule, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <form credentialForm [formGroup]="form">
      <p>{{ 'pinUtente.intestazione' | translate }}</p>
      <pin-positions
        formControlName="caratteri"
        required
        label="pinUtente.etichetta"
        hint="pinUtente.avvertimentoDispo"
        [positions]="info().posizioniRichiestes ?? []"
        [readableFor]="info().parametri?.['FACILITA_ACCESSO.DURATA']"
      />
    </form>
  `,
})
export class PinUtenteForm {
  protected readonly info = inject(ApprovalStep).info;
  protected readonly form = new FormGroup({ caratteri: new FormControl('') });
}
