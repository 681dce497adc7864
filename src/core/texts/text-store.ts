import { Injectable } from '@angular/core';
import { TranslateStore } from '@ngx-translate/core';

/**
 * Screens look up ready texts, too, in case they are keys. A customer's own text, such as "home", may be the name of a
 * group of texts: that counts as no translation, and his text shows as it is. A number may come without quotes.
 */
@Injectable()
export class TextStore extends TranslateStore {
  override getTranslationValue(language: string, key: string): string | undefined {
    const text: unknown = super.getTranslationValue(language, `${key}`);
    return typeof text === 'string' ? text : undefined;
  }
}
