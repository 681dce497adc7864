import { Injectable } from '@angular/core';
import { TranslateDefaultParser } from '@ngx-translate/core';
import { plainText } from '../formats/plain-text';

/**
 * The bank may use markup in any text. It is removed, unless the caller passes `asWritten` with the values: to show the
 * markup, or to get an address, in which an "&" must stay as it is.
 */
@Injectable()
export class TextParser extends TranslateDefaultParser {
  protected override interpolateString(text: string, values?: Readonly<Record<string, unknown>>): string {
    return super.interpolateString(values?.['asWritten'] ? text : plainText(text), values);
  }
}
