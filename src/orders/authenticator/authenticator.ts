import { PendingRequest } from './pending-request';

/**
 * The customer's token on this phone, by which he approves logins and orders. Its methods reject with the text key of
 * the reason.
 */
export interface Authenticator {
  /** The customer can refuse a request without typing his PIN. */
  readonly refusesWithoutPin?: boolean;
  /** How many digits its PIN has, if that is always the same. */
  readonly pinDigits?: number;
  /** Reads the latest request that waits for an answer, or the one that a scanned code stands for. */
  fetch(code?: string): Promise<PendingRequest>;
  /** Sends the customer's yes or no. Resolves with false when he has cancelled his yes: no message follows then. */
  answer(request: PendingRequest, pin: string, isYes: boolean): Promise<boolean>;
  /** Makes the one-time password that the customer types on the device that shows the scanned code. */
  getOtp(request: PendingRequest, pin: string): Promise<string>;
}
