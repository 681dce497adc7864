export abstract class Platform {
  abstract readonly kind: 'ios' | 'android' | 'browser';
  abstract readonly isPhone: boolean;
  /** Calls the handler each time the app returns from the background, until the returned function is called. */
  abstract onResume(handler: () => void): () => void;
  /** Closes the app. Does nothing where an app can't close itself. */
  abstract exit(): Promise<void>;
}
