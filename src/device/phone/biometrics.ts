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
      // Android tells of a changed finger in words alone, once: after that there is nothing any more.
      return `${message}`.includes('enrollment changed') ? 'gone' : (FAILURES[`${code}`] ?? 'failed');
    }
  },
  keep: (key, value, { reason, cancel }) =>
    Plugin.setData({ key, value, accessControl: CURRENT_SET, title: reason, negativeButtonText: cancel }),
  remove: (key) => Plugin.deleteData({ key }),
};
