import { DestroyRef, ErrorHandler, Injectable, inject, signal } from '@angular/core';
import {
  ActivatedRoute,
  Event,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
} from '@angular/router';
import { RootContext } from '../root-context';
import { MORE_STATES, STATES, StateData, StateName, StateParams } from './states';
import { logError } from '../utility/log-error';

/** Taps stay blocked this long after a new screen opens, so that a double tap doesn't hit it. */
const TAP_BLOCK_MS = 350;

/** Parameters that prefill a screen only once, not again when the customer comes back to it. */
const ONE_TIME = [
  'repeat',
  'oneClick',
  'externalOp',
  'parseSearchResults',
  'modificaBonifico',
  'parametriVenditaProdotto',
  'dettagliVincolo',
];

/** A navigation cancelled with one of these codes was replaced by another one, which keeps taps blocked. */
const REPLACED: (NavigationCancellationCode | undefined)[] = [
  NavigationCancellationCode.Redirect,
  NavigationCancellationCode.SupersededByNewNavigation,
];

/**
 * Whether the customer goes back or forward in the browser's history. `NavigationSkipped` means that they return to the
 * current screen while a gate is still holding back the next one.
 */
export const isLeaving = (event: Event): boolean =>
  event instanceof NavigationSkipped ||
  (event instanceof NavigationStart && event.navigationTrigger !== 'imperative');

interface Handover {
  params: object;
}

/**
 * The only way to move between screens. Parameters stay in memory: they aren't in the address or the browser's history,
 * and are cleared at logout.
 */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly errors = inject(ErrorHandler);
  private readonly router = inject(Router);
  private readonly rootContext = inject(RootContext);
  private readonly states = inject(STATES);
  private readonly moreStates = inject(MORE_STATES);

  /** True while a navigation is pending, unless a gate is asking the customer something. */
  readonly esisteGiaUnaNavigazioneInCorso = signal(false);
  /** The screen being created was open before: the customer has gone back or forward in the browser's history. */
  isStepBack = false;
  /** The screen being created is the first one of the session. The customer may have chosen it before the login. */
  isFirst = false;
  /** Name of the state on screen. */
  readonly currentState = signal<StateName | undefined>(undefined);

  /** Parameters by navigation id, so that a screen gets its own again when the customer comes back to it. */
  private readonly handedOver = new Map<number, Record<string, unknown>>();
  private shown = 0;
  private tapBlock?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.tapBlock));
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        const handover = this.router.currentNavigation()?.extras.info as Handover | undefined;
        const earlier = event.restoredState && this.handedOver.get(event.restoredState.navigationId);
        this.isStepBack = !!event.restoredState;
        // `enter` has cleared all parameters.
        this.isFirst = !this.handedOver.size;
        // Also for steps in the browser's history, and for the phone's back button.
        this.esisteGiaUnaNavigazioneInCorso.set(true);
        // Both visits to the screen share this object, because the earlier one may still add or remove parameters.
        this.handedOver.set(event.id, earlier || { ...handover?.params });
      } else if (event instanceof NavigationEnd) {
        this.shown = event.id;
        this.currentState.set(this.stateAt(event.urlAfterRedirects));
        this.release();
      } else if (
        (event instanceof NavigationCancel && !REPLACED.includes(event.code)) ||
        event instanceof NavigationError ||
        event instanceof NavigationSkipped
      ) {
        this.release();
      }
    });
  }

  /**
   * Opens a screen. Resolves with true once that screen is shown, or the one to which a guard redirects; with false if
   * the state doesn't exist or the screen can't be opened. Also with false if it is already open or another navigation
   * is pending, unless the session has expired.
   */
  async navigateTo<Name extends StateName>(name: Name, params?: StateParams[Name]): Promise<boolean> {
    const expired = this.rootContext.accessTokenExpired();
    if (!expired && (this.esisteGiaUnaNavigazioneInCorso() || this.currentState() === name)) {
      return false;
    }
    return this.open(name, params ?? {});
  }

  /** Opens a screen with these parameters. If it is already open, it starts again with them. */
  async openAnew<Name extends StateName>(name: Name, params?: StateParams[Name]): Promise<boolean> {
    return !this.esisteGiaUnaNavigazioneInCorso() && this.open(name, params ?? {});
  }

  /** Opens another screen in place of this one. Going back skips this one. */
  redirectTo<Name extends StateName>(name: Name, params?: StateParams[Name]): Promise<boolean> {
    return this.open(name, params ?? {}, true);
  }

  /**
   * Opens a screen where the customer starts anew: the first one of a session, or one before the login. Replaces a
   * pending navigation, and clears all parameters.
   */
  enter(name: StateName): Promise<boolean> {
    this.forget();
    return this.open(name, {});
  }

  /** Waits for the states of the session, which may still be loading. Also resolves if they can't be loaded. */
  async allStates(): Promise<void> {
    await this.moreStates().catch((error: unknown) => logError('The screens could not be loaded', error));
  }

  has(name: StateName): boolean {
    return name in this.states;
  }

  /** Parameters of the screen being created. One-time parameters are returned only once. */
  takeParams<Name extends StateName>(_name: Name): Partial<StateParams[Name]> {
    const stored = this.ownParams();
    const given = { ...stored };
    for (const name of ONE_TIME) {
      delete stored[name];
    }
    return given as Partial<StateParams[Name]>;
  }

  /** Adds parameters to the current screen, which gets them again when the customer comes back to it. */
  keepParams<Name extends StateName>(_name: Name, params: Partial<StateParams[Name]>): void {
    Object.assign(this.handedOver.get(this.shown) ?? {}, params);
  }

  /**
   * Like `keepParams`, for the screen being created. The returned function adds to the parameters of that screen even
   * after the customer has left it.
   */
  paramsKeeper<Name extends StateName>(_name: Name): (params: Partial<StateParams[Name]>) => void {
    const stored = this.ownParams();
    return (params) => Object.assign(stored, params);
  }

  /** Allows taps and navigations again: when a navigation ends, or while a gate asks the customer something. */
  release(): void {
    this.esisteGiaUnaNavigazioneInCorso.set(false);
    clearTimeout(this.tapBlock);
    this.tapBlock = setTimeout(() => document.body.classList.remove('disable-pointer-events'), TAP_BLOCK_MS);
  }

  /** Clears all parameters, because they may belong to the previous customer. */
  forget(): void {
    this.handedOver.clear();
  }

  /** Parameters of the screen being created. */
  private ownParams(): Record<string, unknown> {
    return this.handedOver.get(this.router.currentNavigation()?.id ?? this.shown) ?? {};
  }

  private async open(name: StateName, params: object, replaceUrl = false): Promise<boolean> {
    if (!this.has(name)) {
      // The states of the session may still be loading.
      await this.allStates();
    }
    const state = this.states[name];
    if (!state) {
      console.warn(`No screen "${name}"`);
      return false;
    }
    this.esisteGiaUnaNavigazioneInCorso.set(true);
    clearTimeout(this.tapBlock);
    document.body.classList.add('disable-pointer-events');
    const info: Handover = { params };
    const extras = { info, replaceUrl, onSameUrlNavigation: 'reload' } as const;
    try {
      return (await this.router.navigateByUrl(`/${state.url}`, extras)) ?? false;
    } catch (error) {
      // The login itself reports if the first screen of a session can't be opened.
      if (this.currentState()?.startsWith('logged')) this.errors.handleError(error);
      else logError(`The screen "${name}" could not be opened`, error);
      return false;
    } finally {
      // The router remembers its latest navigations, even after the logout.
      info.params = {};
    }
  }

  private stateAt(address: string): StateName | undefined {
    const url = address.split('?')[0]?.replace(/^\//, '');
    return (Object.keys(this.states) as StateName[]).find((name) => this.states[name]?.url === url);
  }
}

/** Name of the state whose screen is being created. For screens that several states share. */
export function stateName<Name extends StateName = StateName>(): Name {
  return (inject(ActivatedRoute).snapshot.data as StateData).name as Name;
}

/** Parameters of the state whose screen is being created. */
export function stateParams<Name extends StateName>(name: Name): Partial<StateParams[Name]> {
  return inject(Navigation).takeParams(name);
}
