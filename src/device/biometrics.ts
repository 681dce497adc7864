export type Sensor = 'face' | 'touch';

/** Texts that the system shows while it waits for the customer's face or finger. */
export interface BiometricPrompt {
  readonly reason: string;
  readonly cancel: string;
}

/**
 * "gone": there is no text under the key, or it can't be read any more because another face or finger was added.
 * "locked": too many failed tries.
 */
export type UnlockedText = { readonly text: string } | 'cancelled' | 'gone' | 'locked' | 'failed';

/** Stores texts that only the customer's face or finger unlocks. */
export abstract class Biometrics {
  /** Undefined if the phone has no secure sensor, or the customer hasn't set it up. */
  abstract sensor(): Promise<Sensor | undefined>;
  abstract unlock(key: string, prompt: BiometricPrompt): Promise<UnlockedText>;
  /** Rejects if the text can't be stored. The previous one then stays. */
  abstract keep(key: string, text: string, prompt: BiometricPrompt): Promise<void>;
  /** Also resolves if there is no text under the key. */
  abstract remove(key: string): Promise<void>;
}
