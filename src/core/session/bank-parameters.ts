import { Injectable, Signal, computed, inject, signal } from '@angular/core';
import { CustomerValues } from './customer-values';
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

/** Settings of the session. They have their defaults until the parameters have been read. */
export function postloginSettings<T extends Table>(table: T): Signal<Settings<T>> {
  const { postlogin } = inject(BankParameters);
  return inject(CustomerValues).computed(() => readParameters(table, postlogin()));
}
