import type { AccessControl, BiometryType } from '@capgo/capacitor-native-biometric';
import type { Biometrics, UnlockedText } from '../biometrics';
import { NativeBiometric as Plugin } from './native-biometric';

const FACES: readonly BiometryType[] = [2, 4];
/** Whoever adds a face or finger of his own to the phone cannot read what was kept before. */
const CURRENT_SET: AccessControl = 1;

/** By the plug-in's code; any other one has failed. */
const FAILURES: Readonly<Record<string, UnlockedText>> = {
  2: 'locked',
  3: 'gone',
  4: 'locked',
  11: 'cancelled',
  15: 'cancelled',
  16: 'cancelled',
  17: 'cancelled',
  21: 'gone',
};

/** What Android tells in words alone. */
const WORDS: Readonly<Record<string, UnlockedText>> = {
  // Once: after that there is nothing any more.
  'enrollment changed': 'gone',
  // After a single finger that it does not know, with the code of a locked sensor.
  'Too many failed attempts': 'cancelled',
};

export const biometrics: Biometrics = {
  sensor: async () => {
    try {
      const { strongBiometryIsAvailable, biometryType } = await Plugin.isAvailable();
      // A weak sensor unlocks no key.
      if (!strongBiometryIsAvailable) return undefined;
      return FACES.includes(biometryType) ? 'face' : 'touch';
    } catch {
      return undefined;
    }
  },
  unlock: async (key, { reason, cancel }) => {
    try {
      const { value } = await Plugin.getSecureData({
        key,
        reason,
        title: reason,
        negativeButtonText: cancel,
      });
      return { text: value };
    } catch (error) {
      const { code, message } = error as { code?: unknown; message?: unknown };
      const told = Object.keys(WORDS).find((words) => `${message}`.includes(words));
      return told ? WORDS[told]! : (FAILURES[`${code}`] ?? 'failed');
    }
  },
  keep: (key, value, { reason, cancel }) =>
    Plugin.setData({ key, value, accessControl: CURRENT_SET, title: reason, negativeButtonText: cancel }),
  remove: (key) => Plugin.deleteData({ key }),
};
