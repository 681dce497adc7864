import { Injectable, inject, signal } from '@angular/core';
import { LoadingService } from '@/core/async/loading-service';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ModalService } from '@/kit/overlays/modal-service';
import { ApprovalElsewhere } from '../approval-elsewhere';
import { EsitoAutorizzazione } from '../authorisation';
import { Operation } from '../operation';
import type { CallParameters } from './call-view';

/** Approval by phone call. The app polls the server until the customer has approved. */
@Injectable({ providedIn: 'root' })
export class SecureCall {
  private readonly elsewhere = inject(ApprovalElsewhere);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);

  /**
   * With `isAbroad` the bank calls the customer. Resolves with undefined if the customer closes the window without
   * approving.
   */
  async approve<O>(operation: Operation<O>, isAbroad: boolean): Promise<EsitoAutorizzazione<O> | undefined> {
    const info = await this.loading.during(() =>
      operation.ask({ chiamataUscente: isAbroad, eseguiInit: true }),
    );
    if (!isAbroad && !info.numeroDaChiamare && !info.otp) throw 'generic.operazioneRifiutata';
    const timeLeft = signal(info.tempoRimanente);
    return this.elsewhere.waitFor(operation, {
      by: 'call',
      asking: new AbortController(),
      pause: Number(info.parametri?.['NUMEROVERDE.INTERVALLO.POLLING']),
      waiting: ({ informazioniAutenticazioneDispositiva: next }) =>
        timeLeft.update((left) => next?.tempoRimanente ?? left),
      open: (answer) => {
        const { functionName } = operation;
        const parameters: CallParameters = { functionName, info, isAbroad, timeLeft, answer };
        return this.modals.show(() => import('./call-view').then((m) => m.CallView), parameters, SHEET);
      },
    });
  }
}
