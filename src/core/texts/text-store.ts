import { Injectable } from '@angular/core';
import { TranslateStore } from '@ngx-translate/core';

/**
 * Screens also look up ready texts, in case they are keys. A customer's own text, such as "home", may equal the name of
 * a group of texts. It then counts as untranslated, and is shown as it is. The key may arrive as a number.
 */
@Injectable()
export class TextStore extends TranslateStore {
  override getTranslationValue(language: string, key: string): string | undefined {
    const text: unknown = super.getTranslationValue(language, `${key}`);
    return typeof text === 'string' ? text : undefined;
  }
}
