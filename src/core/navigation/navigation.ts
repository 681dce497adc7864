import { DestroyRef, Injectable, inject, signal } from '@angular/core';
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

/** Taps stay blocked this long after a screen has changed, so that a double tap does not reach the next one. */
const TAP_BLOCK_MS = 350;

/** Parameters that prefill a screen once; a step back to the screen does not use them again. */
const ONE_TIME = [
  'repeat',
  'oneClick',
  'externalOp',
  'parseSearchResults',
  'modificaBonifico',
  'parametriVenditaProdotto',
  'dettagliVincolo',
];

/** A navigation that ends like this has given way to another one, which now holds the lock. */
const REPLACED: (NavigationCancellationCode | undefined)[] = [
  NavigationCancellationCode.Redirect,
  NavigationCancellationCode.SupersededByNewNavigation,
];

/** The browser's own buttons lead away from the screen, or from the one that a gate holds up above it. */
export const isLeaving = (event: Event): boolean =>
  event instanceof NavigationSkipped ||
  (event instanceof NavigationStart && event.navigationTrigger !== 'imperative');

interface Handover {
  readonly params: object;
}

/**
 * The one way to move between screens. Parameters travel in memory: they are in no address and in no
 * browser history, and they are gone at logout.
 */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly router = inject(Router);
  private readonly rootContext = inject(RootContext);
  private readonly states = inject(STATES);
  private readonly moreStates = inject(MORE_STATES);

  /** A navigation is under way: another one is dropped. */
  readonly esisteGiaUnaNavigazioneInCorso = signal(false);
  /** The screen that is being created was open before: the browser's history leads back to it, or forward. */
  isStepBack = false;
  /** Name of the state on screen. */
  readonly currentState = signal<StateName | undefined>(undefined);

  /** Parameters by navigation, so that a step back finds those its screen had. */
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
        // A step back shares them with the visit before, which may still keep or drop some.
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
   * Opens a screen. Resolves with true once it shows; with false when it is on screen already, when another
   * navigation is under way, when no such state exists, or when the screen could not be opened.
   */
  async navigateTo<Name extends StateName>(name: Name, params?: StateParams[Name]): Promise<boolean> {
    const expired = this.rootContext.accessTokenExpired();
    if (!expired && (this.esisteGiaUnaNavigazioneInCorso() || this.currentState() === name)) {
      return false;
    }
    return this.open(name, params ?? {});
  }

  /** Opens a screen with these parameters; the one on show starts again with them. */
  async openAnew<Name extends StateName>(name: Name, params?: StateParams[Name]): Promise<boolean> {
    return !this.esisteGiaUnaNavigazioneInCorso() && this.open(name, params ?? {});
  }

  /**
   * The first screen of a session, or the one after it: goes ahead of whatever is under way, and forgets every
   * parameter given until now.
   */
  enter(name: StateName): Promise<boolean> {
    this.forget();
    return this.open(name, {});
  }

  /** Settles once those of the session are known, too: before the login they may still be on their way. */
  async allStates(): Promise<void> {
    await this.moreStates().catch((error: unknown) => logError('The screens did not arrive', error));
  }

  has(name: StateName): boolean {
    return name in this.states;
  }

  /** Parameters of the screen that is being created. A one-time parameter is given out once. */
  takeParams<Name extends StateName>(_name: Name): Partial<StateParams[Name]> {
    const stored = this.ownParams();
    const given = { ...stored };
    for (const name of ONE_TIME) {
      delete stored[name];
    }
    return given as Partial<StateParams[Name]>;
  }

  /** Adds to the parameters of the screen on show, which gets them again when the customer comes back to it. */
  keepParams<Name extends StateName>(_name: Name, params: Partial<StateParams[Name]>): void {
    Object.assign(this.handedOver.get(this.shown) ?? {}, params);
  }

  /**
   * Like `keepParams`, for the screen that is being created: the function adds to the parameters of that screen, even
   * after the customer has left it.
   */
  paramsKeeper<Name extends StateName>(_name: Name): (params: Partial<StateParams[Name]>) => void {
    const stored = this.ownParams();
    return (params) => Object.assign(stored, params);
  }

  /** Lifts the lock while a gate asks the user something before it lets a navigation on. */
  release(): void {
    this.esisteGiaUnaNavigazioneInCorso.set(false);
    clearTimeout(this.tapBlock);
    this.tapBlock = setTimeout(() => document.body.classList.remove('disable-pointer-events'), TAP_BLOCK_MS);
  }

  /** Forgets every parameter: they belong to the customer who has just left. */
  forget(): void {
    this.handedOver.clear();
  }

  /** Of the screen that is being created. */
  private ownParams(): Record<string, unknown> {
    return this.handedOver.get(this.router.currentNavigation()?.id ?? this.shown) ?? {};
  }

  private async open(name: StateName, params: object): Promise<boolean> {
    if (!this.has(name)) {
      // Without them there is no such screen.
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
    try {
      return (
        (await this.router.navigateByUrl(`/${state.url}`, {
          info: { params } satisfies Handover,
          onSameUrlNavigation: 'reload',
        })) ?? false
      );
    } catch (error) {
      logError(`The screen "${name}" could not be opened`, error);
      return false;
    }
  }

  private stateAt(address: string): StateName | undefined {
    const url = address.split('?')[0]?.replace(/^\//, '');
    return (Object.keys(this.states) as StateName[]).find((name) => this.states[name]?.url === url);
  }
}

/** Name of the state whose screen is being created, for a screen that several states share. */
export function stateName<Name extends StateName = StateName>(): Name {
  return (inject(ActivatedRoute).snapshot.data as StateData).name as Name;
}

/** Parameters of the state whose screen is being created. */
export function stateParams<Name extends StateName>(name: Name): Partial<StateParams[Name]> {
  return inject(Navigation).takeParams(name);
}
