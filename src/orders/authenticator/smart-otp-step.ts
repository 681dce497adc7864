import { Component } from '@angular/core';
import { SmartOtpForm } from './smart-otp-form';

/** The form of the smart OTP, which loads when it is first wanted. */
@Component({
  selector: 'smart-otp-step',
  imports: [SmartOtpForm],
  host: { style: 'display: contents' },
  template: '@defer (on immediate) { <smart-otp-form /> }',
})
export class SmartOtpStep {}
