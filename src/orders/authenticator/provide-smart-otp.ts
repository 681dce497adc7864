import { Provider } from '@angular/core';
import { SIGNATURE, SMART_OTP } from '@/core/session/credential-codes';
import { ApprovalForm, DEVICE_FORMS } from '../approval/approval-step';
import { SmartOtpStep } from './smart-otp-step';

const form: ApprovalForm = {
  code: SIGNATURE,
  form: SmartOtpStep,
  fits: ({ produttore }) => produttore === SMART_OTP,
};

export const provideSmartOtp = (): Provider => ({ provide: DEVICE_FORMS, useValue: form, multi: true });
