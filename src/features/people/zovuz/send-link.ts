import { Injector } from '@angular/core';
import { LoadingService } from '@/core/async/loading-service';
import { ErrorHandler } from '@/kit/errors/error-handler';
import { NotifyService } from '@/kit/overlays/notify-service';
import type { PaymentLink } from './payment-link';
import { ZovuzServices } from './zovuz-services';

/** Sends the link of a payment again. Resolves with true if it may not be sent another time. */
export async function sendLink(order: PaymentLink, injector: Injector): Promise<boolean> {
  const sending = injector.get(ZovuzServices).inviaLink(order);
  try {
    const answer = await injector.get(LoadingService).during(sending);
    void injector.get(NotifyService).showAlert('zovuz.invioLink.title', 'zovuz.invioLink.linkInviato');
    return parseInt(`${answer}`, 10) === 0;
  } catch (failure) {
    injector.get(ErrorHandler).showOnce(failure);
    return false;
  }
}
