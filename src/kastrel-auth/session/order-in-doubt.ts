import { inject } from '@angular/core';
import { RootContext } from '../../kastrel-core/root-context';
import { SendingMark } from '../../kastrel-core/session/sending-mark';

/**
 * For the screens that a session ends on, and the app begins with: says once, by its text key, that either has ended
 * while something was being approved. Called while the screen is created.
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
