import { EnvironmentInjector, inject, runInInjectionContext } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { RootContext } from '../root-context';
import { Navigation } from './navigation';
import { StateDefinition } from './states';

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
 * Who has logged in finds neither the login and its steps nor the page before it: the way back from the home ends there.
 * The app begins with the login, wherever it is reloaded: that reads from the bank what the other pages show. Who steps
 * back to a step that he has left gets there, too.
 */
export const outOfSession: CanActivateFn = ({ data }) => {
  const { name, state } = data as { readonly name: string; readonly state: StateDefinition };
  const router = inject(Router);
  const isLogin = name === 'app.auth.login';
  if (inject(RootContext).loggedIn()) {
    return !(isLogin || name === 'app.auth.prelogin' || state.ofLogin);
  }
  const isOpenedByApp = !!router.currentNavigation()?.extras.info;
  const isClosed = state.ofLogin || !inject(Navigation).currentState();
  return isLogin || isOpenedByApp || !isClosed || router.parseUrl('/app/auth/login');
};
