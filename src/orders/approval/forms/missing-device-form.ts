import { Component } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CredentialForm } from '../credential-form';

/** Shown if the credential comes from a device that this app doesn't support. */
@Component({
  selector: 'missing-device-form',
  imports: [CredentialForm, ReactiveFormsModule, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <form credentialForm backOnly [formGroup]="form">
      <p>{{ 'generic.autorizzazione.dispositivoAssente' | translate }}</p>
    </form>
  `,
})
export class MissingDeviceForm {
  protected readonly form = new FormGroup({});
}
