import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Navigation, isLeaving } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { isWaiting } from '@/core/session/carried-out';
import { ERRORE_CONNESSIONE } from '@/core/session/ok-state';
import { closeModals } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { EsitoAutorizzazione } from '../approval/authorisation';
import { Operation, mayLapse } from '../approval/operation';
import { poll } from '../approval/poll';

const LOST = 'generic.secureCallSenzaConnessione';

export interface WaitingWindow<O> {
  readonly by: 'call' | 'token';
  /** Closes by itself with the answer; resolves once it is closed. */
  readonly open: (answer: Promise<unknown>) => Promise<unknown>;
  /** Aborted when nobody is asked for a yes any more. */
  readonly asking: AbortController;
  /** Milliseconds between two questions. */
  readonly pause?: number;
  /** There is no answer yet. */
  readonly waiting?: (esito: EsitoAutorizzazione<O>) => void;
  /** What the customer has typed instead; nothing when he has closed the window. */
  readonly typed?: Promise<EsitoAutorizzazione<O> | undefined>;
  /** His code has gone out: a question that fails no longer ends the wait, while a yes from elsewhere counts. */
  readonly isOvertaken?: (refusal: unknown) => boolean;
}

/** An operation is approved on the telephone or on another phone, while a window waits for it here. */
@Injectable({ providedIn: 'root' })
export class ApprovalElsewhere {
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);
  private readonly router = inject(Router);

  /** Resolves with nothing when the customer has closed the window. */
  async waitFor<O>(
    operation: Operation<O>,
    { by, open, asking, pause, waiting, typed, isOvertaken }: WaitingWindow<O>,
  ): Promise<EsitoAutorizzazione<O> | undefined> {
    const yes = poll(() => operation.send({}, by), {
      isOpen: (refusal) => {
        if (!isWaiting(refusal)) return false;
        waiting?.(refusal as EsitoAutorizzazione<O>);
        return true;
      },
      pause,
      signal: asking.signal,
    }).catch((refusal) => {
      if (isOvertaken?.(refusal)) return undefined;
      if (refusal === ERRORE_CONNESSIONE && !asking.signal.aborted) void this.leaveInDoubt();
      throw refusal;
    });
    // What he has typed is settled, whatever becomes of a question that is still on its way.
    const answer = Promise.race([
      yes.then((esito) => esito ?? typed),
      (typed ?? yes).then((esito) => esito ?? yes),
    ]);
    // Who leaves is told by the order itself, also while its window is still closing.
    const leaving = this.router.events.subscribe((event) => isLeaving(event) && asking.abort());
    const closed = open(answer).finally(() => {
      leaving.unsubscribe();
      asking.abort();
    });
    // What may lapse has done so with the window, but for a code that he has sent; an order may be on its way.
    return mayLapse(operation)
      ? Promise.race([answer, closed.then(() => typed)])
      : (await Promise.all([answer, closed]))[0];
  }

  /** Nobody knows whether the yes has come through: the customer looks for himself before he tries again. */
  private async leaveInDoubt(): Promise<void> {
    await this.notify.showAlertErrore(`${LOST}.titolo`, `${LOST}.descrizione`, `${LOST}.buttonText`);
    closeModals();
    await this.navigation.navigateTo(this.root.loggedIn() ? 'logged.home' : 'app.auth.login');
  }
}
