/** Where the app runs. */
export abstract class Platform {
  abstract readonly kind: 'ios' | 'android' | 'browser';
  abstract readonly isPhone: boolean;
  /** Calls back each time the app returns from the background, until the returned function is called. */
  abstract onResume(handler: () => void): () => void;
  /** Closes the app; where an app cannot close itself nothing happens. */
  abstract exit(): Promise<void>;
}
