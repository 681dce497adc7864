import { registerPlugin } from '@capacitor/core';
import type { NativeBiometricPlugin } from '@capgo/capacitor-native-biometric';

/** The phone's protected store, and the sensor before a part of it. Without what the package brings for browsers. */
export const NativeBiometric = registerPlugin<NativeBiometricPlugin>('NativeBiometric');
