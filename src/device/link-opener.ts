import { Injectable, InjectionToken, inject } from '@angular/core';
import { Platform } from './platform';

/** Addresses that would run or show something inside the app. */
const INSIDE = ['javascript:', 'data:', 'blob:', 'file:', 'about:', 'capacitor:'];

/**
 * Has the user tap again: a browser opens no page long after the tap that asked for it, and says nothing. Resolves with
 * false when the question has gone with the session.
 */
export const TAP_TO_OPEN = new InjectionToken<() => Promise<boolean>>('TAP_TO_OPEN', {
  factory: () => async () => true,
});

/** Whether another app has taken a link: "not there" where the device cannot tell. */
export type AppAnswer = 'open' | 'no app' | 'not there';

/** Hands a link to the app that it belongs to. */
export const APP_LAUNCHER = new InjectionToken<(address: string) => Promise<AppAnswer>>('APP_LAUNCHER', {
  factory: () => async () => 'not there',
});

/** Opens an address outside the app: in the system browser, the dialler, the mail program or another app. */
@Injectable({ providedIn: 'root' })
export class LinkOpener {
  private readonly launch = inject(APP_LAUNCHER);
  private readonly platform = inject(Platform);
  private readonly waitForTap = inject(TAP_TO_OPEN);

  /** Rejects what is not such an address. */
  async open(address: string): Promise<void> {
    const { protocol, href } = this.outside(address);
    if (this.platform.isPhone || !protocol.startsWith('http')) {
      // The page stays: the system takes over every address that is not the app's own.
      location.assign(href);
    } else {
      if (navigator.userActivation?.isActive === false && !(await this.waitForTap())) return;
      window.open(href, '_blank', 'noopener');
    }
  }

  /** Hands the address to the app that it belongs to, and says whether that app is on this phone. */
  async openApp(address: string): Promise<AppAnswer> {
    return this.launch(this.outside(address).href);
  }

  private outside(address: string): URL {
    const url = new URL(address);
    // On a phone an address of the app itself would restart it, and could even start the demo.
    if (INSIDE.includes(url.protocol) || (this.platform.isPhone && url.hostname === location.hostname)) {
      throw new Error(`No address to open outside the app: ${url.protocol}`);
    }
    return url;
  }
}
