import { InjectionToken } from '@angular/core';

/** Loads texts into `TranslateService`. */
export abstract class TextSource {
  /** Resolves once texts of the language (two lower-case letters) can be shown. Rejects if there are none. */
  abstract load(language: string): Promise<void>;
  /**
   * Adds the app's own texts for some screens. Also requests the bank's texts if the bank or brand has changed, or the
   * last request failed.
   */
  abstract loadParts(parts: readonly string[], language: string): Promise<void>;
}

/** Tells the customer that no texts could be loaded, in words that need no text keys. */
export const NO_TEXTS_NOTICE = new InjectionToken<() => Promise<unknown>>('NO_TEXTS_NOTICE');
