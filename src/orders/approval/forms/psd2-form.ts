import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CredentialForm } from '../credential-form';
import { DeviceHint } from '../device-hint';
import { ApprovalStep } from '../approval-step';

/** Form for a token with a keypad: the customer types the operation's code there, and the token's response here. */
@Component({
  selector: 'psd2-form',
  imports: [CredentialForm, CoreInput, DeviceHint, ReactiveFormsModule, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <form credentialForm [formGroup]="form">
      <p>
        <strong>{{
          'otpSignaturePSD2.inserireCodice' | translate: { codice: info().codiceApplicativo }
        }}</strong>
      </p>
      <device-hint text="otpSignaturePSD2.codice.label" device="keypad" />
      <core-input
        formControlName="otp"
        type="number"
        masked
        required
        patternValidation="[0-9]*"
        autocomplete="one-time-code"
        label="otpSignaturePSD2.codiceDiConferma"
        tooltip="otpSignaturePSD2.codice.placeholder"
      />
    </form>
  `,
})
export class Psd2Form {
  protected readonly info = inject(ApprovalStep).info;
  protected readonly form = new FormGroup({ otp: new FormControl('') });
}
