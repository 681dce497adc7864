import type { Scan } from '../barcode-scanner';
import type { Sensor, UnlockedText } from '../biometrics';
import type { Picture } from '../camera';
import type { Integrity } from '../integrity-check';
import type { AppAnswer } from '../link-opener';
import type { PhoneContact } from '../phone-contacts';
import type { Coordinates } from '../position';
import type { ProviderAnswer } from '../provider-http';
import type { VideoStart } from '../video-support';

/** How a test plays the phone in a browser: `kastrelDevice.openLink('...')`. */
export interface DeviceScript {
  /** Set before the app starts. */
  integrity?: Integrity;
  /** What comes of every scan. */
  scan?: Scan;
  /** Without it: what the camera finds, by the kind of code that is wanted. */
  bars?: () => string;
  qr?: () => string;
  /** The picture that camera and gallery give; without it the browser asks for a file. */
  picture?: Picture;
  biometrics?: {
    sensor?: Sensor;
    /** What comes of every try in place of the text. */
    refusal?: Exclude<UnlockedText, object>;
    kept?: Record<string, string>;
  };
  push?: {
    permission: 'granted' | 'denied' | 'open';
    id: string;
    /** Set by the app while it listens: a notification comes. */
    receive?: () => void;
  };
  /** The library of the authenticator: gets the name of the operation and its values, answers or throws. */
  smartOtp?: (operation: string, ...values: readonly (string | boolean)[]) => unknown;
  /** The library of the software token: gets the name of the operation and its options, answers or throws. */
  rsaToken?: (operation: string, options?: object) => unknown;
  /** The library for video calls with the help desk. `start` throws a text when it cannot begin. */
  videoSupport?: {
    start(start: VideoStart): void;
    stop(): void;
    /** Set by the app once the library has started. A test calls it to break the connection off. */
    fail?: (reason: string) => void;
  };
  /** The window for pages of the web; `loaded` tells the app that one has loaded. */
  webWindow?: {
    open(address: string, loaded: (address: string) => void, closed?: () => void): void;
    close(): void;
  };
  /** What happens to a link for another app. */
  apps?: (address: string) => AppAnswer;
  /** What a payment provider answers. */
  provider?: (address: string) => ProviderAnswer;
  /** Those of the phone; none when the user does not let the app read them. */
  contacts?: readonly PhoneContact[];
  /** Where the phone is; without it the browser is asked. */
  position?: Coordinates | 'refused';
  /** Set by the app once it listens. */
  openLink?: (link: string) => void;
}

declare global {
  var kastrelDevice: DeviceScript | undefined;
}

export const script = (): DeviceScript => (globalThis.kastrelDevice ??= {});
