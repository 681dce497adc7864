import { ParameterMap } from '@/core/session/parameters';

/** What a task gets about the session that has just started. */
export interface Session {
  /** The bank's parameters for the customer's product; empty if they can't be loaded. */
  readonly parameters: ParameterMap;
  readonly menu: {
    /** Hides these entries until the session ends. */
    hide(ids: readonly string[]): void;
    reload(): Promise<void>;
  };
  /** Aborted when the session ends: a task must then stop what it has begun. */
  readonly end: AbortSignal;
}

/**
 * A task that a feature runs in every session. It may call `inject` until its first `await`. The customer neither waits
 * for it nor sees its errors.
 */
export type SessionTask = (session: Session) => unknown;

/**
 * Tasks by the moment at which they start: "start" when the bank's parameters have loaded; after that, "menu" once the
 * menu has loaded, and "home" once the home page has opened. They also start if parameters or menu can't be loaded.
 */
export type SessionTasks = Readonly<Partial<Record<'start' | 'menu' | 'home', () => Promise<SessionTask>>>>;
