import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { onceSeen } from '@/core/async/once-seen';
import { RootContext } from '@/core/root-context';
import { PendingResultFlag } from '@/core/session/pending-result-flag';

/**
 * Tells the customer how the last session ended. Call it while the login or the bank's pre-login page is created.
 * `tell` gets the text key of the message, and whether the result of an approved operation is unknown. If it is, each
 * of these screens says so until the customer has seen it. Otherwise, only the first one says that the session has
 * expired, if it has.
 */
export function onLostSession(tell: (text: string, isInDoubt: boolean) => void): void {
  const { accessTokenExpired, orderInDoubt } = inject(RootContext);
  const pendingResult = inject(PendingResultFlag);
  const screen = inject(DestroyRef);
  const hasExpired = accessTokenExpired();
  accessTokenExpired.set(false);
  void pendingResult.stands().then((stands) => {
    if (screen.destroyed) return;
    if (!stands && !orderInDoubt()) {
      if (hasExpired) tell('auth.form.sessioneScaduta', false);
      return;
    }
    tell('auth.form.sessioneScadutaInAutorizzazione', true);
    onceSeen()
      .pipe(takeUntilDestroyed(screen))
      .subscribe(() => {
        orderInDoubt.set(false);
        pendingResult.remove();
      });
  });
}
