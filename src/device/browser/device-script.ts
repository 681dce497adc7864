import type { Scan } from '../barcode-scanner';
import type { Sensor, UnlockedText } from '../biometrics';
import type { Picture } from '../camera';
import type { Integrity } from '../integrity-check';
import type { AppAnswer } from '../link-opener';
import type { PhoneContact } from '../phone-contacts';
import type { Coordinates } from '../position';
import type { ProviderAnswer } from '../provider-http';
import type { VideoStart } from '../video-support';

/** Lets a test simulate a phone in the browser: `kastrelDevice.openLink('...')`. */
export interface DeviceScript {
  /** Must be set before the app starts. */
  integrity?: Integrity;
  /** Result of every scan. */
  scan?: Scan;
  /** Used if `scan` isn't set: the text that the camera reads, for each kind of code. */
  bars?: () => string;
  qr?: () => string;
  /** The picture from the camera or gallery. Without it, the browser opens its file picker. */
  picture?: Picture;
  biometrics?: {
    sensor?: Sensor;
    /** Result of every try to unlock a text, instead of the text. */
    refusal?: Exclude<UnlockedText, object>;
    kept?: Record<string, string>;
  };
  push?: {
    permission: 'granted' | 'denied' | 'open';
    id: string;
    /** Set by the app while it listens. Call it to simulate a notification. */
    receive?: () => void;
  };
  /** The library of the smart OTP. Gets the name of the operation and its values, returns the answer or throws. */
  smartOtp?: (operation: string, ...values: readonly (string | boolean)[]) => unknown;
  /**
   * The library of the software token. Gets the name of the operation and its options, returns the answer or throws.
   */
  rsaToken?: (operation: string, options?: object) => unknown;
  /** The library for video calls with the help desk. `start` throws a text if it can't begin. */
  videoSupport?: {
    start(start: VideoStart): void;
    stop(): void;
    /** Set by the app once the library has started. Call it to simulate a lost connection. */
    fail?: (reason: string) => void;
  };
  /** The window for web pages. Call `loaded` to tell the app that a page has loaded. */
  webWindow?: {
    open(address: string, loaded: (address: string) => void, closed?: () => void): void;
    close(): void;
  };
  /** The result of opening a link in another app. */
  apps?: (address: string) => AppAnswer;
  /** The response of a payment provider. */
  provider?: (address: string) => ProviderAnswer;
  /** The phone's contacts. Leave them out to simulate a refused permission. */
  contacts?: readonly PhoneContact[];
  /** The phone's position. Without it, the browser is asked. */
  position?: Coordinates | 'refused';
  /** Set by the app once it listens. Call it to open a link. */
  openLink?: (link: string) => void;
}

declare global {
  var kastrelDevice: DeviceScript | undefined;
}

export const script = (): DeviceScript => (globalThis.kastrelDevice ??= {});
