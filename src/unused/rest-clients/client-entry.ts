/** Values for the address and query of a request. Null and undefined are left out. */
export type Values = Readonly<Record<string, string | number | boolean | null | undefined>>;

/** A request that a client can make. */
export interface Action {
  readonly method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Used instead of the client's own path. */
  readonly path?: string;
  /** Values that each request sends. */
  readonly values?: Values;
  /** Values to take from the caller's values or the body. Keys are the names to send, values the names to look for. */
  readonly from?: Readonly<Record<string, string>>;
  /** Sends the values of `from` as a form in the body. */
  readonly form?: boolean;
  /** Name under which the server wraps the result, if it does. */
  readonly key?: string;
  readonly read?: (answer: never) => unknown;
  /** Resolves with the whole HTTP response instead of its body. */
  readonly whole?: boolean;
  /** Caches the result under this key. */
  readonly cache?: string;
}

/** A resource of the bank's server. ":name" in its path stands for a value, and is left out without one. */
export interface ClientEntry {
  readonly path: string;
  /** Start of the address. The default one leads to the customer's own data. */
  readonly root?: 'anybody' | 'legacy';
  /** For all actions without a `from` of their own. */
  readonly from?: Action['from'];
  readonly actions?: Readonly<Record<string, Action>>;
}
