import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreInput } from '@/kit/fields/input/core-input';
import { PinInit } from '@/kit/fields/pin/pin-init';
import { CredentialForm } from '../credential-form';
import { DeviceHint, deviceOf } from '../device-hint';
import { ApprovalStep } from '../approval-step';

/** Form for a token's one-time password and, if the server requests them, the next password, the PIN or a new PIN. */
@Component({
  selector: 'otp-form',
  imports: [CredentialForm, CoreInput, DeviceHint, PinInit, ReactiveFormsModule, TranslatePipe],
  host: { style: 'display: contents' },
  templateUrl: 'otp-form.html',
})
export class OtpForm {
  private readonly info = inject(ApprovalStep).info();

  protected readonly device = deviceOf(this.info);
  protected readonly digits = this.info.otpLunghezzaTokenCode || undefined;
  protected readonly pattern = this.digits ? `[0-9]{${this.digits}}` : '[0-9]*';
  protected readonly form = new FormGroup({
    otp: new FormControl(''),
    ...(this.info.otpNextTokenCodeRichiesto && { otpNextTokenCode: new FormControl('') }),
    ...(this.info.pinDaInviare && { pin: new FormControl('') }),
    ...(this.info.otpNuovoPinRichiesto && { otpNuovoPin: new FormControl('', Validators.required) }),
  });
}
