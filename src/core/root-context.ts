import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import type { StateName } from './navigation/states';

/** Every event of the app and what it carries. */
export interface RootEvents {
  'auth:user-logged-out': void;
  'auth:user-logged-out-token-expires': void;
  /** The login form empties. */
  clear_field: void;
  'app:orientationchange': { readonly orientation: 'portrait' | 'landscape' };
  /**
   * An operation was carried out after the customer had left its approval, or nobody knows whether it was. What shows of
   * it is loaded again. Whatever the customer has opened since stays open, unless the outcome is unknown.
   */
  'app:order-ended': {
    /** Function code. */
    readonly functionName?: string;
    readonly isKnown: boolean;
  };
}

type Handler<E extends keyof RootEvents> = (data: RootEvents[E]) => void;

/** Values that every screen may read and events that cross the app. */
@Injectable({ providedIn: 'root' })
export class RootContext {
  readonly loggedIn = signal(false);
  /** Where the next login leads instead of to the home page; forgotten once it has. */
  readonly redirectState = signal<StateName | ''>('');
  /** From the expiry of the access token until the login screen has told the user. */
  readonly accessTokenExpired = signal(false);
  /** A session has ended while an operation was on its way. Set until the login screen has told the user. */
  readonly orderInDoubt = signal(false);
  /** Somebody has logged out since the app was opened. */
  readonly provengoDaLogout = signal(false);
  /** How many approvals are on screen. */
  readonly approvalsShown = signal(0);
  /** A notification that has come is being dealt with. */
  readonly notificaInArrivo = signal(false);
  /** While the customer approves something here, a push opens nothing: it may well tell of the same. */
  readonly startOperazione = computed(() => this.approvalsShown() > 0);
  readonly barcodeScannerActive = signal(false);
  readonly rsaSdkEnabled = signal(false);
  readonly appVersion = signal<string | undefined>(undefined);

  private readonly handlers = new Map<keyof RootEvents, Set<Handler<never>>>();

  /** For what takes as long as its promise. */
  async whileApproving<T>(work: () => Promise<T>): Promise<T> {
    this.approvalsShown.update((count) => count + 1);
    try {
      return await work();
    } finally {
      this.approvalsShown.update((count) => count - 1);
    }
  }

  emit<E extends keyof RootEvents>(
    event: E,
    ...data: RootEvents[E] extends void ? [] : [RootEvents[E]]
  ): void {
    for (const handler of [...(this.handlers.get(event) ?? [])]) {
      (handler as (data: unknown) => void)(data[0]);
    }
  }

  /** Whether anybody listens: a button without effect is not shown. */
  hears(event: keyof RootEvents): boolean {
    return !!this.handlers.get(event)?.size;
  }

  /** Listens until the returned function is called. */
  on<E extends keyof RootEvents>(event: E, handler: Handler<E>): () => void {
    const handlers = this.handlers.get(event) ?? new Set();
    this.handlers.set(event, handlers.add(handler as Handler<never>));
    return () => handlers.delete(handler as Handler<never>);
  }
}

/** Listens for as long as the screen or service that calls it (while it is being created) lives. */
export function onRootEvent<E extends keyof RootEvents>(event: E, handler: Handler<E>): void {
  inject(DestroyRef).onDestroy(inject(RootContext).on(event, handler));
}

/** The same for the end of a session, whether the customer has logged out or his token has expired. */
export function onSessionEnd(handler: () => void): void {
  onRootEvent('auth:user-logged-out', handler);
  onRootEvent('auth:user-logged-out-token-expires', handler);
}
