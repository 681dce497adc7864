import type { InAppBrowser } from '@/device/in-app-browser';
import type { LinkOpener } from '@/device/link-opener';
import { readUrl } from './read-url';

const SCHEMES = ['http:', 'https:', 'tel:', 'mailto:'];

/** An address that the server gave, when it is one of the web, a telephone or a mailbox; undefined otherwise. */
export function outsideAddress(address: string | null | undefined): string | undefined {
  const url = readUrl(address);
  return url && SCHEMES.includes(url.protocol) ? url.href : undefined;
}

/** Opens such an address outside the app, or over it. */
export async function openLink(
  links: LinkOpener | InAppBrowser,
  address: string | null | undefined,
): Promise<void> {
  const known = outsideAddress(address);
  try {
    if (known) return await links.open(known);
  } catch {
    // It leads into the app.
  }
  console.warn('An address of another kind was not opened');
}
