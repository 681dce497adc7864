import { Injectable, Signal, computed, inject, signal } from '@angular/core';
import { Parameter, ParameterMap, Settings, readParameters } from './parameters';

type Table = Readonly<Record<string, Parameter<unknown>>>;

/** The bank's parameters, as its server sends them. Each feature reads its own with a table of settings. */
@Injectable({ providedIn: 'root' })
export class BankParameters {
  /** Parameters that are also needed before the login. A logout doesn't clear them. */
  readonly prelogin = signal<ParameterMap>({});
  /** Parameters for the customer's product. Empty until the session has read them. */
  readonly postlogin = signal<ParameterMap>({});
}

/** Settings that are available before the login, too. */
export function preloginSettings<T extends Table>(table: T): Signal<Settings<T>> {
  const { prelogin } = inject(BankParameters);
  return computed(() => readParameters(table, prelogin()));
}

/**
 * Settings of the session. They have their defaults until the parameters have been read. Not a computed signal: in a
 * service, it could keep a closed screen in memory that has read `postlogin`, too.
 */
export function postloginSettings<T extends Table>(table: T): () => Settings<T> {
  const { postlogin } = inject(BankParameters);
  const known = new WeakMap<ParameterMap, Settings<T>>();
  return () => {
    const parameters = postlogin();
    const settings = known.get(parameters) ?? readParameters(table, parameters);
    known.set(parameters, settings);
    return settings;
  };
}
