import { ParameterMap } from '../kastrel-core/session/parameters';

/** A session that has just begun. */
export interface Session {
  /** Those of the bank for the customer's product. */
  readonly parameters: ParameterMap;
  readonly menu: {
    /** Takes entries out until the session ends. */
    hide(ids: readonly string[]): void;
    reload(): Promise<void>;
  };
  /** Aborted at the end of the session: what was begun is undone then. */
  readonly end: AbortSignal;
}

/**
 * What a feature does in every session. `inject` works in it until its first `await`. The customer waits for none of it,
 * and learns of no failure.
 */
export type SessionTask = (session: Session) => unknown;

/**
 * By the moment from which it is done: when the bank's parameters have come, when the menu has come as well, and when
 * the home shows for the first time.
 */
export type SessionTasks = Readonly<Partial<Record<'start' | 'menu' | 'home', () => Promise<SessionTask>>>>;
