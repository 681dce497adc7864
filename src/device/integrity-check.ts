/** "not there": this platform has no such check. */
export type Integrity = 'sound' | 'compromised' | 'not there';

/** Tells whether the phone has been rooted or jailbroken. */
export abstract class IntegrityCheck {
  abstract check(): Promise<Integrity>;
}
