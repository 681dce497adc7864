/** The phone's protected store: one text under a key. Only provided where there is one. */
export abstract class SecureStore {
  abstract read(key: string): Promise<string | null>;
  abstract write(key: string, text: string): Promise<void>;
  abstract remove(key: string): Promise<void>;
}
