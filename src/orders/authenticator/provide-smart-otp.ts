import { Provider } from '@angular/core';
import { ApprovalForm, DEVICE_FORMS } from '../approval/approval-step';
import { SmartOtpStep } from './smart-otp-step';

const form: ApprovalForm = {
  code: 'OTP_SIGNATURE_PAYLOAD',
  form: SmartOtpStep,
  fits: ({ produttore }) => produttore === 'SCOTP_SW',
};

export const provideSmartOtp = (): Provider => ({ provide: DEVICE_FORMS, useValue: form, multi: true });
