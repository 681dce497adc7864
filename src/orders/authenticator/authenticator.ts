import { PendingRequest } from './pending-request';

/** What approves on this phone: a token of the customer's. It rejects with text keys. */
export interface Authenticator {
  /** A no costs it nothing. */
  readonly refusesWithoutPin?: boolean;
  /** How long its PIN is, if that is always the same. */
  readonly pinDigits?: number;
  /** The latest request that waits, or the one that a scanned code stands for. */
  fetch(code?: string): Promise<PendingRequest>;
  /** Says yes or no. False when the yes has been withdrawn: there is nothing to say about it. */
  answer(request: PendingRequest, pin: string, isYes: boolean): Promise<boolean>;
  /** The one-time password to type where the scanned code is shown. */
  getOtp(request: PendingRequest, pin: string): Promise<string>;
}
