import { Injectable } from '@angular/core';
import { TranslateStore } from '@ngx-translate/core';

/** Whatever shows passes for a key. A customer's "home" is none, though a group of texts has that name. */
@Injectable()
export class TextStore extends TranslateStore {
  override getTranslationValue(language: string, key: string): string | undefined {
    const text: unknown = super.getTranslationValue(language, key);
    return typeof text === 'string' ? text : undefined;
  }
}
