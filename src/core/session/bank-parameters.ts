import { Injectable, Signal, computed, inject, signal } from '@angular/core';
import { CustomerValues } from './customer-values';
import { Parameter, ParameterMap, Settings, readParameters } from './parameters';

type Table = Readonly<Record<string, Parameter<unknown>>>;

/** The bank's parameters, as its server sends them. Each feature reads its part of them with a table of its own. */
@Injectable({ providedIn: 'root' })
export class BankParameters {
  /** They hold until the app ends, whoever is logged in. */
  readonly prelogin = signal<ParameterMap>({});
  /** Those of the customer's product; empty until his session has read them. */
  readonly postlogin = signal<ParameterMap>({});
}

/** Settings that hold before the login, too. */
export function preloginSettings<T extends Table>(table: T): Signal<Settings<T>> {
  const { prelogin } = inject(BankParameters);
  return computed(() => readParameters(table, prelogin()));
}

/** Settings of the session; the defaults until the parameters have been read. */
export function postloginSettings<T extends Table>(table: T): Signal<Settings<T>> {
  const { postlogin } = inject(BankParameters);
  return inject(CustomerValues).computed(() => readParameters(table, postlogin()));
}
