import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { onceSeen } from '@/core/async/once-seen';
import { RootContext } from '@/core/root-context';
import { PendingResultFlag } from '@/core/session/pending-result-flag';

/**
 * For the first screen after a session or a start of the app, called while it is created. `tell` gets the text key that
 * says what the customer could not see: once, that his session has expired; or, on every such screen until he has seen
 * it, that the session, or the app, ended before he could learn what came of an approved operation.
 */
export function onLostSession(tell: (text: string) => void): void {
  const { accessTokenExpired, orderInDoubt } = inject(RootContext);
  const mark = inject(PendingResultFlag);
  const screen = inject(DestroyRef);
  const hasExpired = accessTokenExpired();
  accessTokenExpired.set(false);
  void mark.stands().then((stands) => {
    if (screen.destroyed) return;
    if (!stands && !orderInDoubt()) {
      if (hasExpired) tell('auth.form.sessioneScaduta');
      return;
    }
    tell('auth.form.sessioneScadutaInAutorizzazione');
    onceSeen()
      .pipe(takeUntilDestroyed(screen))
      .subscribe(() => {
        orderInDoubt.set(false);
        mark.remove();
      });
  });
}
