import { InjectionToken, Type } from '@angular/core';

/**
 * The parameters of every router state, by its name. Each feature adds its states where it defines them:
 *
 *     declare module '@/core/navigation/states' {
 *       interface StateParams {
 *         'logged.saldomovimenti': { idRapporto?: number };
 *       }
 *     }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface StateParams {}

export type StateName = keyof StateParams;

/**
 * Accepts the name of a screen that no feature declares, such as one that the menu's table lists but the app doesn't
 * have. `Navigation.has` tells whether the screen exists.
 */
export const stateNamed = (name: string) => name as StateName;

export type NoParams = Record<never, never>;

export interface StateDefinition {
  /** Address behind the "#", without a leading slash. */
  readonly url: string;
  /** The screen, loaded when it is first entered. */
  readonly load: () => Promise<Type<unknown>>;
  /**
   * Loads a function that requests the screen's first data into the cache, while the app still checks whether the
   * customer must accept messages before the screen opens. `inject` works in that function until its first `await`.
   */
  readonly ahead?: () => Promise<() => Promise<unknown>>;
  /** Text parts that the screen needs besides the shared ones. */
  readonly parts?: readonly string[];
  /** The screen may be rotated, if the bank allows it. */
  readonly screenRotation?: boolean;
  /** A step of the login: only the app itself opens it, and never during a session. */
  readonly ofLogin?: boolean;
}

/** Data stored in the route of a state. */
export interface StateData {
  readonly name: StateName;
  readonly state: StateDefinition;
}

export type States = Readonly<Partial<Record<StateName, StateDefinition>>>;

/** All states of the app, collected by the shell. Those of the session are added once they are loaded. */
export const STATES = new InjectionToken<States>('STATES');

/** Loads the screens that are only open to a customer who has logged in, and adds them to `STATES`. */
export const MORE_STATES = new InjectionToken<() => Promise<unknown>>('MORE_STATES', {
  factory: () => async () => undefined,
});
