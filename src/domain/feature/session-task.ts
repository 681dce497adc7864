import { ParameterMap } from '@/core/session/parameters';

/** A session that has just begun. */
export interface Session {
  /** The bank's parameters for the customer's product. */
  readonly parameters: ParameterMap;
  readonly menu: {
    /** Takes entries out until the session ends. */
    hide(ids: readonly string[]): void;
    reload(): Promise<void>;
  };
  /** Aborted when the session ends: a task must then stop what it has begun. */
  readonly end: AbortSignal;
}

/**
 * Something that a feature does in every session. `inject` works in it until its first `await`. The customer does not
 * wait for it, and is not told when it fails.
 */
export type SessionTask = (session: Session) => unknown;

/**
 * Tasks by the moment at which they begin: "start" once the bank's parameters are there, "menu" once the menu is there
 * as well, "home" when the home shows for the first time.
 */
export type SessionTasks = Readonly<Partial<Record<'start' | 'menu' | 'home', () => Promise<SessionTask>>>>;
