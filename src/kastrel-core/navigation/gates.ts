import { EnvironmentInjector, inject, runInInjectionContext } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { RootContext } from '../root-context';
import { Navigation } from './navigation';

/**
 * Decides whether the customer may enter a screen, of which it gets the state's name. It may ask first: it then
 * lifts the lock on taps with `Navigation.release()`. `inject` works in it until its first `await`.
 */
export type Gate = (state: string) => boolean | Promise<boolean>;

/**
 * The way into every screen of the session, whether by a tap, a link or the browser's buttons. Who has not logged
 * in is sent to the login; a customer passes one gate after the other.
 */
export function passGates(gates: readonly (() => Promise<Gate>)[]): CanActivateFn {
  return async ({ data }) => {
    const injector = inject(EnvironmentInjector);
    const navigation = inject(Navigation);
    const router = inject(Router);
    const { loggedIn } = inject(RootContext);

    const ask = async (gate: Gate) => runInInjectionContext(injector, () => gate(data['name']));

    let isOpen = true;
    for (const load of gates) {
      isOpen &&= loggedIn() && (await ask(await load()));
    }
    // The session may also have ended while a gate waited for an answer.
    if (!loggedIn()) {
      return router.parseUrl('/app/auth/login');
    }
    // Refused, the customer stays on the screen before; right after the login there is none yet.
    return (
      isOpen || (navigation.currentState()?.startsWith('logged.') ? false : router.parseUrl('/logged/home'))
    );
  };
}

/**
 * Who has logged in finds no login, nor the page before it: the way back from the home page ends there. The app begins
 * with the login, wherever it is reloaded: that reads from the bank what the other pages show.
 */
export const outOfSession: CanActivateFn = ({ data }) => {
  const router = inject(Router);
  const isLogin = data['name'] === 'app.auth.login';
  const isOpenedByApp = !!router.currentNavigation()?.extras.info;
  if (!isLogin && !isOpenedByApp && !inject(Navigation).currentState()) {
    return router.parseUrl('/app/auth/login');
  }
  return !(isLogin || data['name'] === 'app.auth.prelogin') || !inject(RootContext).loggedIn();
};
