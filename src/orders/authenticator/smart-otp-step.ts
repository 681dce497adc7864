import { Component } from '@angular/core';
import { SmartOtpForm } from './smart-otp-form';

/** Loads the form of the smart OTP on first use. */
@Component({
  selector: 'smart-otp-step',
  imports: [SmartOtpForm],
  host: { style: 'display: contents' },
  template: '@defer (on immediate) { <smart-otp-form /> }',
})
export class SmartOtpStep {}
