/** The plain store: values keep their types. */
export abstract class KeyValueStore {
  /** Null when nothing stands under the key. */
  abstract get(key: string): Promise<unknown>;
  abstract set(key: string, value: unknown): Promise<void>;
  abstract remove(key: string): Promise<void>;
  abstract keys(): Promise<string[]>;
}
