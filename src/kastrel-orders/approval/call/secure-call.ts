import { Injectable, inject, signal } from '@angular/core';
import { LoadingService } from '../../../kastrel-core/async/loading-service';
import { Navigation } from '../../../kastrel-core/navigation/navigation';
import { RootContext } from '../../../kastrel-core/root-context';
import { ERRORE_CONNESSIONE } from '../../../kastrel-core/session/ok-state';
import { SHEET } from '../../../kastrel-kit/elements/sheet/sheet';
import { ModalService, closeModals } from '../../../kastrel-kit/overlays/modal-service';
import { NotifyService } from '../../../kastrel-kit/overlays/notify-service';
import { EsitoAutorizzazione } from '../authorisation';
import { Operation } from '../operation';
import { poll } from '../poll';
import type { CallParameters } from './call-view';

const LOST = 'generic.secureCallSenzaConnessione';

/** The customer approves an operation on the telephone, while the app asks the server whether he has. */
@Injectable({ providedIn: 'root' })
export class SecureCall {
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);

  /** Who is abroad is called by the bank. Resolves with nothing when the customer has closed the window. */
  async approve<O>(operation: Operation<O>, isAbroad: boolean): Promise<EsitoAutorizzazione<O> | undefined> {
    const info = await this.loading.during(() =>
      operation.ask({ chiamataUscente: isAbroad, eseguiInit: true }),
    );
    const timeLeft = signal(info.tempoRimanente);
    const closing = new AbortController();
    const answer = poll(() => operation.send({}, 'call'), {
      isOpen: (refusal) => {
        const { stato, informazioniAutenticazioneDispositiva: next } = (refusal ??
          {}) as EsitoAutorizzazione<O>;
        timeLeft.update((left) => next?.tempoRimanente ?? left);
        return stato === 'ATTENDERE';
      },
      pause: Number(info.parametri?.['NUMEROVERDE.INTERVALLO.POLLING']),
      signal: closing.signal,
    }).catch((refusal) => {
      if (refusal === ERRORE_CONNESSIONE && !closing.signal.aborted) void this.leaveInDoubt();
      throw refusal;
    });
    const parameters: CallParameters = {
      functionName: operation.functionName,
      info,
      isAbroad,
      timeLeft,
      answer,
    };
    const view = () => import('./call-view').then((m) => m.CallView);
    const closed = this.modals.show(view, parameters, SHEET).finally(() => closing.abort());
    // What may lapse has done so with the window; an order may be on its way.
    return operation.mayLapse
      ? Promise.race([answer, closed.then(() => undefined)])
      : (await Promise.all([answer, closed]))[0];
  }

  /** Nobody knows whether the yes has come through: the customer looks for himself before he tries again. */
  private async leaveInDoubt(): Promise<void> {
    await this.notify.showAlertErrore(`${LOST}.titolo`, `${LOST}.descrizione`, `${LOST}.buttonText`);
    closeModals();
    await this.navigation.navigateTo(this.root.loggedIn() ? 'logged.home' : 'app.auth.login');
  }
}
