import { registerPlugin } from '@capacitor/core';
import type { NativeBiometricPlugin } from '@capgo/capacitor-native-biometric';

/** The phone's secure store and its sensor. Registering the plug-in here leaves out its code for browsers. */
export const NativeBiometric = registerPlugin<NativeBiometricPlugin>('NativeBiometric');
