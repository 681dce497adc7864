import { Injectable, Signal, inject, signal } from '@angular/core';
import { SmartOTPServices } from '@/core/authenticators/smart-otp-services';
import { RootContext } from '@/core/root-context';
import { preloginSettings } from '@/core/session/bank-parameters';
import { LanguageService } from '@/core/texts/language-service';
import { ModalService } from '@/kit/overlays/modal-service';
import { APPROVAL_SETTINGS } from './approval-settings';
import type { Authenticator } from './authenticator';
import { SmartOtpApproval } from './smart-otp-approval';

/** Load the request pending at the bank, scan one, or let the customer choose. */
export type RequestMode = 'recupera' | 'qrcode' | 'modal';

export interface RequestParameters {
  readonly token: Authenticator;
  readonly mode: RequestMode;
  /** Content of the QR code, if a link has brought it. The window then closes immediately after an approval. */
  readonly code?: string;
  /** Number of requests that have arrived while the window was open. */
  readonly pushes: Signal<number>;
}

/** Approves requests on this phone that were started on another device. */
@Injectable({ providedIn: 'root' })
export class VadereDadudServices {
  private readonly approval = inject(SmartOtpApproval);
  private readonly languages = inject(LanguageService);
  private readonly modals = inject(ModalService);
  private readonly root = inject(RootContext);
  private readonly settings = preloginSettings(APPROVAL_SETTINGS);
  private readonly smartOtp = inject(SmartOTPServices);

  private readonly pushes = signal(0);
  private open?: Promise<boolean>;

  /** How this phone can approve. Undefined if the bank hides this, or the customer's smart OTP isn't on this phone. */
  async modeNow(): Promise<RequestMode | undefined> {
    const { funzioniSmartAttive, recuperaOperazioniVisibile } = this.settings();
    if (!recuperaOperazioniVisibile || !(await this.isForCustomer())) return undefined;
    if (!funzioniSmartAttive) return 'modal';
    return navigator.onLine ? 'recupera' : 'qrcode';
  }

  /** Resolves when the window closes: with true when something was approved. There is one window at a time. */
  async processRecuperaOperazione(mode: RequestMode): Promise<boolean> {
    const account = await this.smartOtp.accountOnDevice();
    return account ? this.ask(this.approval.for(account), mode) : false;
  }

  /** Like `processRecuperaOperazione`, for any token on this phone. */
  async ask(token: Authenticator, mode: RequestMode, code?: string): Promise<boolean> {
    // A link has its own request, so it waits until the open window has closed.
    while (code !== undefined && this.open) await this.open;
    if (this.open) {
      this.pushes.update((count) => count + 1);
      return this.open;
    }
    this.open = this.show(token, mode, code);
    return this.open.finally(() => (this.open = undefined));
  }

  /** Before the login the customer is unknown, so any smart OTP on the phone counts. */
  private async isForCustomer(): Promise<boolean> {
    return this.root.loggedIn()
      ? this.smartOtp.isHere().catch(() => false)
      : !!(await this.smartOtp.accountOnDevice());
  }

  private async show(token: Authenticator, mode: RequestMode, code?: string): Promise<boolean> {
    await this.languages.loadParts(['kastrel-authenticators']);
    const view = () => import('./request-view').then((m) => m.RequestView);
    const pushes = code === undefined ? this.pushes.asReadonly() : signal(0);
    const parameters: RequestParameters = { token, mode, code, pushes };
    return !!(await this.modals.show<boolean>(view, parameters));
  }
}
