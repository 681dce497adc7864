/** A list repeats its name, an absent value leaves it out. */
export type Values = Readonly<Record<string, string | number | boolean | null | undefined>>;

/** What a client can be asked for. */
export interface Action {
  readonly method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** In place of the client's own. */
  readonly path?: string;
  /** Fixed values. */
  readonly values?: Values;
  /** Values that stand in what is sent, or are asked for under another name. */
  readonly from?: Readonly<Record<string, string>>;
  /** Those go as a form. */
  readonly form?: boolean;
  /** The answer is what it holds under this name, if anything. */
  readonly key?: string;
  readonly read?: (answer: never) => unknown;
  /** The whole response is the answer. */
  readonly whole?: boolean;
  /** The answer is kept under this key. */
  readonly cache?: string;
}

/** A resource of the bank. In its address ":name" stands for a value; one without a value drops out. */
export interface ClientEntry {
  readonly path: string;
  /** What stands before the address; by default that of the customer. */
  readonly root?: 'anybody' | 'legacy';
  /** As that of each action. */
  readonly from?: Action['from'];
  readonly actions?: Readonly<Record<string, Action>>;
}
