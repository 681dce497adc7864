import { Injectable, inject, signal } from '@angular/core';
import { LoadingService } from '@/core/async/loading-service';
import { LanguageService } from '@/core/texts/language-service';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ModalService } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { VadereDadudServices } from '@/orders/authenticator/vadere-dadud-services';
import { OtpSoftwareTokenService } from './otp-software-token-service';
import { RsaApproval } from './rsa-approval';
import type { Activation, ActivationParameters } from './token-activation';

/** Opens the windows of the software token, on any screen. */
@Injectable({ providedIn: 'root' })
export class TokenWindows {
  private readonly languages = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  private readonly notify = inject(NotifyService);
  private readonly approval = inject(RsaApproval);
  private readonly requests = inject(VadereDadudServices);
  private readonly tokens = inject(OtpSoftwareTokenService);

  private readonly activated = signal<ActivationParameters>({});
  private activation?: Promise<boolean>;

  /** Opens the passcode generator, or the activation if there is no token yet. */
  async open(): Promise<void> {
    try {
      const isInstalled = await this.loading.fetching(this.tokens.hasInstalledToken());
      await (isInstalled ? this.openSoftwareTokenGenerator() : this.openRsaTokenModal({}));
    } catch {
      await this.notify.showAlertErrore(undefined, 'rsaToken.resetTokenSoftware.erroreInformativoGenerico');
    }
  }

  async openSoftwareTokenGenerator(): Promise<void> {
    await this.prepare();
    await this.modals.show(() => import('./otp-generator').then((m) => m.OtpGenerator), undefined, SHEET);
  }

  /** Resolves with whether a token was installed. If the window is already open, it gets the new parameters. */
  openRsaTokenModal(parameters: ActivationParameters): Promise<boolean> {
    this.activated.set(this.activation ? { ...this.activated(), ...parameters } : parameters);
    return (this.activation ??= this.activate().finally(() => (this.activation = undefined)));
  }

  /** Shows the request that is pending at the bank for approval with this token. */
  async recuperaOperazioniS44(): Promise<void> {
    await this.prepare();
    await this.requests.ask(this.approval.for(), 'recupera');
  }

  private async activate(): Promise<boolean> {
    await this.prepare();
    const activation = () => import('./token-activation').then((m) => m.TokenActivation);
    // Set by the window itself, because the customer may close it in any way after the installation.
    const isInstalled = signal(false);
    const parameters: Activation = { asked: this.activated, isInstalled };
    await this.modals.show(activation, parameters, SHEET);
    return isInstalled();
  }

  private prepare(): Promise<unknown> {
    return this.loading.fetching(this.languages.loadParts(['kastrel-rsatoken']));
  }
}
