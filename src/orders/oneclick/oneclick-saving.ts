import { Injectable, inject } from '@angular/core';
import { LoadingService } from '@/core/async/loading-service';
import { ErrorHandler } from '@/kit/errors/error-handler';
import { ApprovalModal } from '../approval/approval-modal';
import { AuthServices } from '../approval/auth-services';
import { OneclickService } from './oneclick-service';

const TEXTS = 'generic.operazioniOneClick.inserimento';

/** Adds an order that the customer has just sent to their one-click operations. */
@Injectable({ providedIn: 'root' })
export class OneclickSaving {
  private readonly approvals = inject(ApprovalModal);
  private readonly auth = inject(AuthServices);
  private readonly errors = inject(ErrorHandler);
  private readonly loading = inject(LoadingService);
  private readonly services = inject(OneclickService);

  /** Resolves with true once the customer has approved the new one-click operation. */
  async save(order: object, code: string): Promise<boolean> {
    try {
      const { id } = await this.loading.during(this.services.aggiungiOperazioneOneclick(order, code));
      if (id == null) throw new TypeError('The response contains no id to approve');
      const operation = { ...this.auth.ordine('ONECLICK', id), whenUnknown: 'generic.esitoNonNoto' };
      return !!(await this.approvals.approve(operation, { title: `${TEXTS}.titolo`, note: `${TEXTS}.nota` }));
    } catch (failure) {
      this.errors.showOnce(failure);
      return false;
    }
  }
}
