import { inject } from '@angular/core';
import { json, readParameters } from '@/core/session/parameters';
import { LS_KEYS } from '@/core/storage/consts';
import { StorageService } from '@/core/storage/storage-service';
import type { SessionTask } from '@/domain/feature/session-task';

/** Text keys; the text has markup. */
export interface PaginaPrivacy {
  readonly testo: string;
  readonly descrizione?: string;
  readonly href?: string;
}

export const PRIVACY_PAGES = 'privacy-trasparenza';

/** In the place of a text, a page may have an address. */
export const PRIVACY_SETTINGS = {
  privacyTrasparenza: json<readonly PaginaPrivacy[]>('POSTLOGIN.PRIVACYTRASPARENZA', []),
};

/** Who is remembered on this device finds the pages before the login, too. */
export const keepPrivacyPages: SessionTask = async ({ parameters }) => {
  // The bank's answer was lost.
  if (!Object.keys(parameters).length) return;
  const storage = inject(StorageService);
  if (await storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS)) {
    await storage.setItem(PRIVACY_PAGES, readParameters(PRIVACY_SETTINGS, parameters).privacyTrasparenza);
  }
};
