import { Provider } from '@angular/core';
import type { CapacitorGlobal } from '@capacitor/core';
import { browserDevice } from './browser/browser-device';

/** The adapters for the current platform. The phone's adapters and plug-ins are only loaded on a phone. */
export async function provideDevice(): Promise<Provider[]> {
  const { Capacitor } = globalThis as { Capacitor?: CapacitorGlobal };
  return Capacitor?.isNativePlatform() ? (await import('./phone/phone-device')).phoneDevice : browserDevice;
}
