import { Injectable, inject } from '@angular/core';
import { Platform } from './platform';

/** Addresses that would run or show something inside the app. */
const INSIDE = ['javascript:', 'data:', 'blob:', 'file:', 'about:'];

/** Opens an address outside the app: in the system browser, the dialler, the mail program or another app. */
@Injectable({ providedIn: 'root' })
export class LinkOpener {
  private readonly platform = inject(Platform);

  /** Rejects what is not such an address. */
  async open(address: string): Promise<void> {
    const { protocol, href } = new URL(address);
    if (INSIDE.includes(protocol)) {
      throw new Error(`No address to open outside the app: ${protocol}`);
    }
    if (this.platform.isPhone || !protocol.startsWith('http')) {
      // The page stays: the system takes over every address that is not the app's own.
      location.assign(href);
    } else {
      window.open(href, '_blank', 'noopener');
    }
  }
}
