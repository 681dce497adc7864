/** The phone's secure store, with one text per key. Only provided where it exists. */
export abstract class SecureStore {
  abstract read(key: string): Promise<string | null>;
  abstract write(key: string, text: string): Promise<void>;
  abstract remove(key: string): Promise<void>;
}
