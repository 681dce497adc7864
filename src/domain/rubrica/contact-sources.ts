import { postloginSettings } from '@/core/session/bank-parameters';
import { json } from '@/core/session/parameters';
import type { ContactSources } from '@/kit/elements/screen-header/screen-header';

/**
 * Returns a function that reads from the bank's parameter `key` which contacts the address book lists. Call
 * `contactSources` while the screen is created.
 */
export function contactSources(key: string): () => ContactSources | undefined {
  const settings = postloginSettings({ book: json<{ readonly MODO?: string }>(key, {}) });
  return () => {
    const { MODO: modo } = settings().book;
    return modo ? { modo } : undefined;
  };
}
