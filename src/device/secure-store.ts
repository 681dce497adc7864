/** The phone's protected store: one text under an id. */
export abstract class SecureStore {
  /** False in a browser and on a phone without the plug-in; the other operations are then not called. */
  abstract available(): Promise<boolean>;
  abstract read(id: string): Promise<string | null>;
  abstract write(id: string, text: string): Promise<void>;
  abstract remove(id: string): Promise<void>;
}
