import { registerPlugin } from '@capacitor/core';
import type { NativeBiometricPlugin } from '@capgo/capacitor-native-biometric';

/** The phone's protected store and its sensor. Registered here, the plug-in comes without its code for browsers. */
export const NativeBiometric = registerPlugin<NativeBiometricPlugin>('NativeBiometric');
