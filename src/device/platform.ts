export type PlatformKind = 'ios' | 'android' | 'browser';

/** Where the app runs, and when it may use the phone. */
export abstract class Platform {
  abstract readonly kind: PlatformKind;
  /** Settles once the phone's plug-ins can be called; never fails. */
  abstract ready(): Promise<void>;
  /** Calls back each time the app returns from the background, until the returned function is called. */
  abstract onResume(handler: () => void): () => void;
  /** Closes the app; where an app cannot close itself nothing happens. */
  abstract exit(): Promise<void>;

  get isPhone(): boolean {
    return this.kind !== 'browser';
  }
}
