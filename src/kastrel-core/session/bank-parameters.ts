import { Injectable, Signal, computed, inject, signal } from '@angular/core';
import { Parameter, ParameterMap, Settings, readParameters } from './parameters';

type Table = Readonly<Record<string, Parameter<unknown>>>;

/** What the bank has set, as its server sends it. Whoever needs a part of it reads that with a table of his own. */
@Injectable({ providedIn: 'root' })
export class BankParameters {
  /** For the run of the app, whoever is logged in. */
  readonly prelogin = signal<ParameterMap>({});
  /** For the customer's product, once his session has them. */
  readonly postlogin = signal<ParameterMap>({});
}

/** Settings that hold before the login, too. */
export function preloginSettings<T extends Table>(table: T): Signal<Settings<T>> {
  const { prelogin } = inject(BankParameters);
  return computed(() => readParameters(table, prelogin()));
}

/** Settings of the session: the defaults until they have come. */
export function postloginSettings<T extends Table>(table: T): Signal<Settings<T>> {
  const { postlogin } = inject(BankParameters);
  return computed(() => readParameters(table, postlogin()));
}
