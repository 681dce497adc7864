import { Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CredentialForm } from '../credential-form';

@Component({
  selector: 'order-password-form',
  imports: [CredentialForm, CoreInput, ReactiveFormsModule],
  host: { style: 'display: contents' },
  template: `
    <form credentialForm [formGroup]="form">
      <core-input
        formControlName="pwd"
        type="password"
        required
        label="auth.passwordDispositiva.codiceDiConferma"
        hint="auth.passwordDispositiva.inserisciPasswordSuggerimento"
      />
    </form>
  `,
})
export class OrderPasswordForm {
  protected readonly form = new FormGroup({ pwd: new FormControl('') });
}
