/*
 * Saves an order as a one-click operation, fetches the credential info for it and opens the modal
 * in which the customer authorises it. `prepare()` does the two server calls and yields nothing on
 * failure, in which case no modal opens and `save()` resolves with false.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { AuthServices } from '../approval/auth-services';
import { OneclickModal, OneclickParameters } from './oneclick-modal';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { ModalService } from '../../kastrel-kit/overlays/modal-service';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';
import { OneclickService } from './oneclick-service';

/** An order just sent becomes a one-click operation. */
@Injectable({ providedIn: 'root' })
export class OneclickSaving {
  private readonly auth = inject(AuthServices);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  private readonly notify = inject(NotifyService);
  private readonly services = inject(OneclickService);

  /** Resolves with true once the customer has authorised it. */
  async save(order: object, code: string): Promise<boolean> {
    // Both server calls lie within one loading phase, which is over before the modal opens.
    const saved = await this.loading.during(this.prepare(order, code));
    // Stays false unless the modal's callback runs, so leaving the modal without authorising
    // counts as not authorised.
    let authorised = false;
    if (saved) {
      // Adds to the id and info a callback that flips the local flag; this is how the result gets
      // out of the modal, not through what `show()` returns.
      const parameters: OneclickParameters = { ...saved, authorised: () => (authorised = true) };
      await this.modals.show(OneclickModal, parameters);
    }
    return authorised;
  }

  /**
   * Catches its own failures and then resolves with undefined, which `save()` tests for.
   */
  private async prepare(order: object, code: string): Promise<Omit<OneclickParameters, 'authorised'> | void> {
    try {
      const { id } = await this.services.aggiungiOperazioneOneclick(order, code);
      // Must follow the save, since the credential is asked for by the new id: an id of 5 is sent
      // as `{ idDisposizione: 5 }` and returned beside the info as `id: 5`.
      return { id, info: await this.auth.getInfoDispositiva('ONECLICK', { idDisposizione: id }) };
    } catch (failure) {
      // A failed call of the service opens no popup, one for a credential does.
      if (failure instanceof HttpErrorResponse) void this.notify.showAlertErrore();
    }
  }
}
