import { NgComponentOutlet } from '@angular/common';
import { Component, Injector, computed, inject, input, output, signal } from '@angular/core';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import { ApprovalForms, ApprovalStep, DEVICE_FORMS } from './approval-step';
import { Approval, InformazioniAutenticazione } from './authorisation';
import { MissingDeviceForm } from './forms/missing-device-form';
import { OrderPasswordForm } from './forms/order-password-form';
import { OtpForm } from './forms/otp-form';
import { PinUtenteForm } from './forms/pin-utente-form';
import { PlainForm } from './forms/plain-form';
import { Psd2Form } from './forms/psd2-form';

const TYPED_FORMS: ApprovalForms = {
  OTP: OtpForm,
  OTP_PIN: OtpForm,
  OTP_SIGNATURE_PSD2: Psd2Form,
  PASSWORD_DISPOSITIVA: OrderPasswordForm,
  PIN_UTENTE: PinUtenteForm,
};

/**
 * The customer approves what stands above this element, with the credential that the server asks for. It also
 * has the buttons of the summary.
 *
 *     <auth-dispositive functionName="ONECLICK" [info]="credential()" [error]="refusal()" (approved)="send($event)" />
 */
@Component({
  selector: 'auth-dispositive',
  imports: [NgComponentOutlet],
  host: { style: 'display: contents' },
  template: '<ng-container *ngComponentOutlet="attempt().form; injector: attempt().injector" />',
})
export class AuthDispositive<O> implements ApprovalStep<O> {
  readonly functionName = input('');
  readonly operationId = input<string | number | null>();
  /** The record as the server sent it. Another one shows its own form. */
  readonly info = input.required<InformazioniAutenticazione>();
  /** Why the authorisation failed: text key or ready text. */
  readonly error = input('');
  readonly okLabel = input('generic.step2.autorizza');
  /** An empty one leaves the button out. */
  readonly koLabel = input('generic.step2.indietro');

  readonly approved = output<Approval<O>>();
  readonly back = output();

  private readonly deviceForms = inject(DEVICE_FORMS);
  private readonly injector = inject(Injector);
  private readonly loading = inject(LoadingService);
  private readonly settings = inject(GlobalServices).prelogin;
  private readonly tries = signal(0);
  private readonly justPressed = signal(false);

  readonly blocked = computed(() => this.justPressed() || this.loading.level() > 0);

  /** Another injector makes a new form: what was typed for the try before is gone with the old one. */
  protected readonly attempt = computed(() => {
    this.tries();
    const code = this.info().codiceCredenziale;
    return {
      form: code ? (this.deviceForms[code] ?? TYPED_FORMS[code] ?? MissingDeviceForm) : PlainForm,
      injector: Injector.create({
        parent: this.injector,
        providers: [{ provide: ApprovalStep, useValue: this }],
      }),
    };
  });

  approve(approval: Approval<O>): void {
    this.justPressed.set(true);
    setTimeout(() => this.justPressed.set(false), this.settings().durataDisattivazionePulsantiDispo);
    this.tries.update((count) => count + 1);
    this.approved.emit(approval);
  }

  goBack(): void {
    this.back.emit();
  }
}
