import type { Scan } from '../barcode-scanner';
import type { Integrity } from '../integrity-check';
import type { PhoneContact } from '../phone-contacts';

/** How a test plays the phone in a browser: `kastrelDevice.openLink('...')`. */
export interface DeviceScript {
  /** Set before the app starts. */
  integrity?: Integrity;
  /** What comes of every scan. */
  scan?: Scan;
  /** Without it: what the camera finds, by the kind of code that is wanted. */
  bars?: () => string;
  qr?: () => string;
  /** Those of the phone; none when the user does not let the app read them. */
  contacts?: readonly PhoneContact[];
  /** Set by the app once it listens. */
  openLink?: (link: string) => void;
}

declare global {
  var kastrelDevice: DeviceScript | undefined;
}

export const script = (): DeviceScript => (globalThis.kastrelDevice ??= {});
