import { EnvironmentInjector, inject, runInInjectionContext } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { RootContext } from '../root-context';
import { Navigation } from './navigation';
import { StateData, StateName } from './states';

/**
 * Decides whether the customer may open the screen of this state. A gate that asks them something first must unblock
 * taps with `Navigation.release()`. `inject` works until the gate's first `await`.
 */
export type Gate = (state: StateName) => boolean | Promise<boolean>;

/**
 * Guards every screen of the session, whether it is opened by a tap, a link or the browser's buttons. Without a login
 * it leads to the login screen. Otherwise every gate must let the customer pass, one after the other.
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
    // The session may have ended while a gate was waiting for an answer.
    if (!loggedIn()) {
      return router.parseUrl('/app/auth/login');
    }
    // If a gate refuses, the previous screen stays open. Right after the login there is none yet: open the home page.
    return (
      isOpen || (navigation.currentState()?.startsWith('logged.') ? false : router.parseUrl('/logged/home'))
    );
  };
}

/**
 * Guards the screens before the login.
 * During a session, the login, its steps and the page before it are closed: going back to them leads to the home page.
 * Outside a session, the login opens instead if the app is reloaded on one of these screens, because the login reads
 * the bank's settings first. It also opens if the customer reaches a step of the login with the browser's buttons.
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
