import { Injectable, inject } from '@angular/core';
import { SmartOTPServices } from '@/core/authenticators/smart-otp-services';
import { LoadingService } from '@/core/async/loading-service';
import { ApprovalModal, ApprovalTexts } from '@/orders/approval/approval-modal';
import { EsitoAutorizzazione } from '@/orders/approval/authorisation';
import { Operation } from '@/orders/approval/operation';
import { OtherPhone } from '@/orders/authenticator/other-phone';
import { SmartOtpOrder } from '@/orders/authenticator/smart-otp-order';
import { PushNotificationServices } from '../../pushnotification/push-notification-services';
import { LoginAttempt } from '../login/login-attempt';

/** Approves the login with the smart OTP, on this phone or on the one that holds the customer's token. */
@Injectable({ providedIn: 'root' })
export class SmartOtpLogin {
  private readonly approvals = inject(ApprovalModal);
  private readonly attempt = inject(LoginAttempt);
  private readonly loading = inject(LoadingService);
  private readonly orders = inject(SmartOtpOrder);
  private readonly otherPhone = inject(OtherPhone);
  private readonly push = inject(PushNotificationServices);
  private readonly smartOtp = inject(SmartOTPServices);

  /** Resolves with undefined if the customer gives up. */
  async approve(
    operation: Operation<never>,
    texts: ApprovalTexts,
  ): Promise<EsitoAutorizzazione<never> | undefined> {
    const isHere = await this.loading.during(this.smartOtp.isHere(this.attempt.account()).catch(() => false));
    if (!isHere) return this.otherPhone.approve(operation);
    // The PIN is known if the customer has chosen, typed or unlocked it during this login.
    const { pin } = this.attempt.credentials();
    const esito = await (pin
      ? this.loading.during(() => this.orders.carryOut(operation, pin))
      : this.approvals.approve(operation, texts));
    if (esito) void this.push.renew();
    return esito;
  }
}
