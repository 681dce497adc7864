export interface Shared {
  readonly title?: string;
  readonly text: string;
}

export type ShareResult = 'shared' | 'cancelled' | 'not there';

export abstract class Share {
  abstract share(what: Shared): Promise<ShareResult>;
  /** False where the clipboard is out of reach. */
  abstract copy(text: string): Promise<boolean>;
}
