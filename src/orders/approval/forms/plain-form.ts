import { Component } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { CredentialForm } from '../credential-form';

/** Form for an operation without a credential: a button approves it. */
@Component({
  selector: 'plain-form',
  imports: [CredentialForm, ReactiveFormsModule],
  host: { style: 'display: contents' },
  template: '<form credentialForm [formGroup]="form"></form>',
})
export class PlainForm {
  protected readonly form = new FormGroup({});
}
