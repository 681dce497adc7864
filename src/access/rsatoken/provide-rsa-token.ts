import { Injectable, Injector, Provider, inject } from '@angular/core';
import { LinkedToken } from '../applinking/linked-token';
import { SIGNATURE, SMART_OTP } from '@/core/session/credential-codes';
import { ApprovalForm, DEVICE_FORMS } from '@/orders/approval/approval-step';
import { RsaStep } from './approval/rsa-step';

/** Loads the code of the token only when a link needs it. */
@Injectable()
class LinkedRsaToken implements LinkedToken {
  private readonly injector = inject(Injector);

  async hasInstalledToken(): Promise<boolean> {
    const { OtpSoftwareTokenService } = await import('./otp-software-token-service');
    return this.injector.get(OtpSoftwareTokenService).hasInstalledToken();
  }

  async recuperaOperazioniS44(): Promise<void> {
    const { TokenWindows } = await import('./token-windows');
    await this.injector.get(TokenWindows).recuperaOperazioniS44();
  }

  async activate(link: string): Promise<void> {
    const [{ readActivationLink }, { TokenWindows }] = await Promise.all([
      import('./activation-link'),
      import('./token-windows'),
    ]);
    const parameters = readActivationLink(link);
    if (parameters) await this.injector.get(TokenWindows).openRsaTokenModal(parameters);
  }
}

const forms: readonly ApprovalForm[] = [
  { code: SIGNATURE, form: RsaStep, fits: ({ produttore }) => produttore !== SMART_OTP },
  { code: 'OTP', form: RsaStep, fits: ({ tokenSerialNumber }) => !!tokenSerialNumber },
  // Needs no serial number: the bank may notify the phone that holds the token without sending one.
  { code: 'OTP_PIN', form: RsaStep },
];

export const provideRsaToken = (): Provider[] => [
  { provide: LinkedToken, useClass: LinkedRsaToken },
  ...forms.map((form) => ({ provide: DEVICE_FORMS, useValue: form, multi: true })),
];
