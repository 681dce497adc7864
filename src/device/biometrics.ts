export type Sensor = 'face' | 'touch';

/** What the system says to the customer while it waits for his face or finger. */
export interface BiometricPrompt {
  readonly reason: string;
  readonly cancel: string;
}

/**
 * "gone": nothing stands under the key, or nobody can read it any more because another face or finger was added.
 * "locked": after too many wrong tries.
 */
export type UnlockedText = { readonly text: string } | 'cancelled' | 'gone' | 'locked' | 'failed';

/** Keeps texts that only the customer's face or finger unlocks. */
export abstract class Biometrics {
  /** None where the phone has none, or the customer has not set it up. */
  abstract sensor(): Promise<Sensor | undefined>;
  abstract unlock(key: string, prompt: BiometricPrompt): Promise<UnlockedText>;
  /** Rejects when the text could not be kept: what stood there is still there. */
  abstract keep(key: string, text: string, prompt: BiometricPrompt): Promise<void>;
  /** Resolves when nothing stands there, too. */
  abstract remove(key: string): Promise<void>;
}
