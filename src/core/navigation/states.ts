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
 * For a name that no feature declares: a table names a screen that is still to come, or the server gives the name.
 * `Navigation.has` tells whether there is such a screen.
 */
export const stateNamed = (name: string) => name as StateName;

/** A state without parameters. */
export type NoParams = Record<never, never>;

export interface StateDefinition {
  /** Address behind the "#", without a leading slash. */
  readonly url: string;
  /** The screen, loaded when it is first entered. */
  readonly load: () => Promise<Type<unknown>>;
  /**
   * Loads what reads that with which the screen begins, where the cache keeps it: so it is on its way while the
   * customer is still held up before the screen. `inject` works in the read until its first `await`.
   */
  readonly ahead?: () => Promise<() => Promise<unknown>>;
  /** Text parts that the screen needs besides the shared ones. */
  readonly parts?: readonly string[];
  /** The screen may leave portrait where the bank allows it. */
  readonly screenRotation?: boolean;
  /** A step of the login: only the app itself opens it, and never during a session. */
  readonly ofLogin?: boolean;
}

/** What the route of a state knows. */
export interface StateData {
  readonly name: StateName;
  readonly state: StateDefinition;
}

export type States = Readonly<Partial<Record<StateName, StateDefinition>>>;

/** All states of the app, gathered by the shell. Those of the session join it when they arrive. */
export const STATES = new InjectionToken<States>('STATES');

/** Lets all states arrive. */
export const MORE_STATES = new InjectionToken<() => Promise<unknown>>('MORE_STATES', {
  factory: () => async () => undefined,
});
