import { Injectable, Signal, inject, signal } from '@angular/core';
import { SmartOTPServices } from '@/core/authenticators/smart-otp-services';
import { RootContext } from '@/core/root-context';
import { preloginSettings } from '@/core/session/bank-parameters';
import { LanguageService } from '@/core/texts/language-service';
import { ModalService } from '@/kit/overlays/modal-service';
import { APPROVAL_SETTINGS } from './approval-settings';
import type { Authenticator } from './authenticator';
import { SmartOtpApproval } from './smart-otp-approval';

/** The request that waits at the bank, one to scan, or either as the customer likes. */
export type RequestMode = 'recupera' | 'qrcode' | 'modal';

export interface RequestParameters {
  readonly token: Authenticator;
  readonly mode: RequestMode;
  /** What would be scanned, when a link has brought it. Who says yes then leaves at once. */
  readonly code?: string;
  /** Counts the requests that have arrived meanwhile. */
  readonly pushes: Signal<number>;
}

/** This phone approves what was begun on another device. */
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

  /** How this phone can approve at present; undefined when it has no smart OTP, or only that of another customer. */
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

  /** The same for any token of this phone. */
  async ask(token: Authenticator, mode: RequestMode, code?: string): Promise<boolean> {
    // A link brings a request of its own.
    while (code !== undefined && this.open) await this.open;
    if (this.open) {
      this.pushes.update((count) => count + 1);
      return this.open;
    }
    this.open = this.show(token, mode, code);
    return this.open.finally(() => (this.open = undefined));
  }

  /** Before the login nobody is known: any smart OTP on the phone will do. */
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
