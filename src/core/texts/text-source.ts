import { InjectionToken } from '@angular/core';

/** Brings texts into the translation facility. */
export abstract class TextSource {
  /** Settles once texts of the language (two small letters) can be shown; fails when there are none. */
  abstract load(language: string): Promise<void>;
  /** Adds the app's own texts of some screens. */
  abstract loadParts(parts: readonly string[], language: string): Promise<void>;
}

/** Tells the user that there are no texts at all, in words that need none. */
export const NO_TEXTS_NOTICE = new InjectionToken<() => Promise<unknown>>('NO_TEXTS_NOTICE');
