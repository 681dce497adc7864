import type { Integrity } from '../integrity-check';

/** How a test plays the phone in a browser: `kastrelDevice.openLink('...')`. */
interface DeviceScript {
  /** Set before the app starts. */
  integrity?: Integrity;
  /** Set by the app once it listens. */
  openLink?: (link: string) => void;
}

declare global {
  var kastrelDevice: DeviceScript | undefined;
}

export const script = (): DeviceScript => (globalThis.kastrelDevice ??= {});
