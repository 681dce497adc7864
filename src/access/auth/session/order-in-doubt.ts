import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { onceSeen } from '@/core/async/once-seen';
import { RootContext } from '@/core/root-context';
import { SendingMark } from '@/core/session/sending-mark';

/**
 * For the first screen after a session or a start of the app, called while it is created. If the session before it, or
 * the app, ended before the customer could see what came of an approved operation, `tell` gets the text key that says
 * so: on every such screen, until he has seen it.
 */
export function onOrderInDoubt(tell: (text: string) => void): void {
  const { orderInDoubt } = inject(RootContext);
  const mark = inject(SendingMark);
  const screen = inject(DestroyRef);
  void mark.stands().then((stands) => {
    if ((!stands && !orderInDoubt()) || screen.destroyed) return;
    tell('auth.form.sessioneScadutaInAutorizzazione');
    onceSeen()
      .pipe(takeUntilDestroyed(screen))
      .subscribe(() => {
        orderInDoubt.set(false);
        mark.remove();
      });
  });
}
