import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreInput } from '@/kit/fields/input/core-input';
import { ApprovalStep } from '@/orders/approval/approval-step';
import { CredentialForm } from '@/orders/approval/credential-form';

/** The customer scans the QR code with another phone, which holds their token, and types the code shown there. */
@Component({
  selector: 'scanned-code-form',
  imports: [CoreInput, CredentialForm, ReactiveFormsModule, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <form credentialForm [formGroup]="form">
      <p>{{ 'auth.otp.inserisciOtpPSD2' | translate }}</p>
      @if (info().qrCodeSecureCall; as picture) {
        <img [src]="'data:image/png;base64,' + picture" [alt]="'otpDispo.immagine' | translate" />
      }
      <core-input
        formControlName="otp"
        type="number"
        masked
        required
        patternValidation="[0-9]*"
        autocomplete="one-time-code"
        label="auth.otp.inserisciOtp"
      />
    </form>
  `,
  styles: `
    img {
      display: block;
      width: min(100%, 240px);
      margin: 0 auto var(--kst-gap);
    }
  `,
})
export class ScannedCodeForm {
  protected readonly info = inject(ApprovalStep).info;
  protected readonly form = new FormGroup({ otp: new FormControl('') });
}
