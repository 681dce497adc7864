import { Injectable, Injector, inject } from '@angular/core';
import { RsaToken } from '@/device/rsa-token';
import { LoadingService } from '@/core/async/loading-service';
import { LanguageService } from '@/core/texts/language-service';
import { ApprovalModal, ApprovalTexts } from '@/orders/approval/approval-modal';
import { EsitoAutorizzazione } from '@/orders/approval/authorisation';
import { Operation } from '@/orders/approval/operation';
import { LoginAttempt } from '../login/login-attempt';

/** The RSA token approves the login: by itself, where it is on this phone and the customer has given his PIN already. */
@Injectable({ providedIn: 'root' })
export class RsaLogin {
  private readonly approvals = inject(ApprovalModal);
  private readonly attempt = inject(LoginAttempt);
  private readonly injector = inject(Injector);
  private readonly languages = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly rsaToken = inject(RsaToken);

  /** Resolves with nothing when the customer gives up. */
  async approve(
    operation: Operation<never>,
    texts: ApprovalTexts,
  ): Promise<EsitoAutorizzazione<never> | undefined> {
    // He has chosen it a moment ago, or his face or finger has unlocked it.
    const { pin } = this.attempt.credentials();
    const esito =
      pin && this.rsaToken.available && (await this.loading.during(() => this.approveHere(operation, pin)));
    return esito || this.approvals.approve(operation, texts);
  }

  /** Undefined where the customer has to do more. */
  private async approveHere(
    operation: Operation<never>,
    pin: string,
  ): Promise<EsitoAutorizzazione<never> | undefined> {
    await this.languages.loadParts(['kastrel-rsatoken']);
    const { RsaOrder } = await import('../../rsatoken/approval/rsa-order');
    const orders = this.injector.get(RsaOrder);
    const info = await operation.ask();
    const found = info.otpNuovoPinRichiesto ? undefined : await orders.find(info).catch(() => undefined);
    if (typeof found !== 'object') return undefined;
    return operation.send(await orders.makeCredential(operation, info, found.token, pin), 'credential');
  }
}
