import { inject } from '@angular/core';
import { json, readParameters } from '@/core/session/parameters';
import { LS_KEYS } from '@/core/storage/consts';
import { StorageService } from '@/core/storage/storage-service';
import type { SessionTask } from '@/domain/feature/session-task';

/**
 * `testo` and `descrizione` are the text keys of the page's title and text. The text has HTML markup. If there is an
 * `href`, this address opens instead of the page.
 */
export interface PaginaPrivacy {
  readonly testo: string;
  readonly descrizione?: string;
  readonly href?: string;
}

export const PRIVACY_PAGES = 'privacy-trasparenza';

export const PRIVACY_SETTINGS = {
  privacyTrasparenza: json<readonly PaginaPrivacy[]>('POSTLOGIN.PRIVACYTRASPARENZA', []),
};

/** If the user is remembered on this device, the pages are stored, so that they also show before the login. */
export const keepPrivacyPages: SessionTask = async ({ parameters }) => {
  // The request for the parameters has failed: keep the stored pages.
  if (!Object.keys(parameters).length) return;
  const storage = inject(StorageService);
  if (await storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS)) {
    await storage.setItem(PRIVACY_PAGES, readParameters(PRIVACY_SETTINGS, parameters).privacyTrasparenza);
  }
};
