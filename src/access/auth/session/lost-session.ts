import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { onceSeen } from '@/core/async/once-seen';
import { RootContext } from '@/core/root-context';
import { PendingResultFlag } from '@/core/session/pending-result-flag';

/**
 * For the first screen after a session or an app start; call it while the screen is created. `tell` gets the text key
 * of a message. Either the session has expired, which is told once. Or it ended before the result of an approved
 * operation was known: every such screen says so until the customer has seen it.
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
