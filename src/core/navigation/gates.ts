import { EnvironmentInjector, inject, runInInjectionContext } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { RootContext } from '../root-context';
import { Navigation } from './navigation';
import { StateData, StateName } from './states';

/**
 * Decides whether the customer may enter a screen, of which it gets the state's name. It may ask first: it then
 * lifts the lock on taps with `Navigation.release()`. `inject` works in it until its first `await`.
 */
export type Gate = (state: StateName) => boolean | Promise<boolean>;

/**
 * The way into every screen of the session, whether by a tap, a link or the browser's buttons. Who has not logged
 * in is sent to the login; a customer passes one gate after the other.
 */
export function passGates(gates: readonly (() => Promise<Gate>)[]): CanActivateFn {
  return async ({ data }) => {
    const { name } = data as StateData;
    const injector = inject(EnvironmentInjector);
    const navigation = inject(Navigation);
    const router = inject(Router);
    const { loggedIn } = inject(RootContext);

    const ask = async (gate: Gate) => runInInjectionContext(injector, () => gate(name));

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
 * For the screens before the login. During a session, the login with its steps and the page before it are closed: going
 * back to them ends at the home. Outside a session, the login opens in their place when the app is reloaded on one of
 * them, as it reads the bank's settings first, and when somebody goes back to a step of a login that is over.
 */
export const outOfSession: CanActivateFn = ({ data }) => {
  const { name, state } = data as StateData;
  const router = inject(Router);
  const isLogin = name === 'app.auth.login';
  const shown = inject(Navigation).currentState();
  if (inject(RootContext).loggedIn()) {
    const isOver = isLogin || name === 'app.auth.prelogin' || state.ofLogin;
    return !isOver || (shown !== 'logged.home' && router.parseUrl('/logged/home'));
  }
  const isOpenedByApp = !!router.currentNavigation()?.extras.info;
  const isClosed = state.ofLogin || !shown;
  return isLogin || isOpenedByApp || !isClosed || router.parseUrl('/app/auth/login');
};
