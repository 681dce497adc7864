import { Injectable, InjectionToken, inject } from '@angular/core';
import { Platform } from './platform';

/** Addresses that would run or show something inside the app. */
const INSIDE = ['javascript:', 'data:', 'blob:', 'file:', 'about:'];

/**
 * Has the user tap again: a browser opens no page long after the tap that asked for it, and says nothing. Resolves with
 * false when the question has gone with the session.
 */
export const TAP_TO_OPEN = new InjectionToken<() => Promise<boolean>>('TAP_TO_OPEN', {
  factory: () => async () => true,
});

/** Opens an address outside the app: in the system browser, the dialler, the mail program or another app. */
@Injectable({ providedIn: 'root' })
export class LinkOpener {
  private readonly platform = inject(Platform);
  private readonly waitForTap = inject(TAP_TO_OPEN);

  /** Rejects what is not such an address. */
  async open(address: string): Promise<void> {
    const { protocol, href } = new URL(address);
    // On a phone the app's own address would load it anew, in the demo even.
    if (INSIDE.includes(protocol) || (this.platform.isPhone && href.startsWith(`${location.origin}/`))) {
      throw new Error(`No address to open outside the app: ${protocol}`);
    }
    if (this.platform.isPhone || !protocol.startsWith('http')) {
      // The page stays: the system takes over every address that is not the app's own.
      location.assign(href);
    } else {
      if (navigator.userActivation?.isActive === false && !(await this.waitForTap())) return;
      window.open(href, '_blank', 'noopener');
    }
  }
}
