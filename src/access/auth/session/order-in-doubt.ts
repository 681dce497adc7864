import { inject } from '@angular/core';
import { RootContext } from '@/core/root-context';
import { SendingMark } from '@/core/session/sending-mark';

/**
 * For the first screen after a session or a start of the app, called while it is created. If the session before it, or
 * the app, ended while an approved operation was being sent, `tell` gets the text key that says so, once.
 */
export function onOrderInDoubt(tell: (text: string) => void): void {
  const { orderInDoubt } = inject(RootContext);
  void inject(SendingMark)
    .take()
    .then((isMarked) => {
      if (!isMarked && !orderInDoubt()) return;
      orderInDoubt.set(false);
      tell('auth.form.sessioneScadutaInAutorizzazione');
    });
}
