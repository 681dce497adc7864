export interface Shared {
  readonly title?: string;
  readonly text: string;
}

export type ShareResult = 'shared' | 'cancelled' | 'not there';

export abstract class Share {
  /** False where nothing shares: the app offers it nowhere. */
  abstract readonly available: boolean;
  abstract share(what: Shared): Promise<ShareResult>;
  /** False where the clipboard is out of reach. */
  abstract copy(text: string): Promise<boolean>;
}
