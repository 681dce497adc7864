export interface Shared {
  readonly title?: string;
  readonly text: string;
}

export type ShareResult = 'shared' | 'cancelled' | 'not there';

export abstract class Share {
  /** If false, the app doesn't offer to share anything. */
  abstract readonly available: boolean;
  abstract share(what: Shared): Promise<ShareResult>;
  /** Resolves with false if the clipboard isn't accessible. */
  abstract copy(text: string): Promise<boolean>;
}
