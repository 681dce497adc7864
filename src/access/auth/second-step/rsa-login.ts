import { Injectable, Injector, inject } from '@angular/core';
import { RsaToken } from '@/device/rsa-token';
import { LoadingService } from '@/core/async/loading-service';
import { LanguageService } from '@/core/texts/language-service';
import { ApprovalModal, ApprovalTexts } from '@/orders/approval/approval-modal';
import { EsitoAutorizzazione } from '@/orders/approval/authorisation';
import { Operation } from '@/orders/approval/operation';
import { LoginAttempt } from '../login/login-attempt';

/** Approves the login with the RSA token; if this phone holds it and its PIN is known, without asking the customer. */
@Injectable({ providedIn: 'root' })
export class RsaLogin {
  private readonly approvals = inject(ApprovalModal);
  private readonly attempt = inject(LoginAttempt);
  private readonly injector = inject(Injector);
  private readonly languages = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly rsaToken = inject(RsaToken);

  /** Resolves with undefined if the customer gives up. */
  async approve(
    operation: Operation<never>,
    texts: ApprovalTexts,
  ): Promise<EsitoAutorizzazione<never> | undefined> {
    // The PIN is known if the customer has chosen, typed or unlocked it during this login.
    const { pin } = this.attempt.credentials();
    const esito =
      pin && this.rsaToken.available && (await this.loading.during(() => this.approveHere(operation, pin)));
    return esito || this.approvals.approve(operation, texts);
  }

  /** Undefined if the PIN isn't enough, for example because the token is on another phone. */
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
