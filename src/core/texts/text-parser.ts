import { Injectable } from '@angular/core';
import { TranslateDefaultParser } from '@ngx-translate/core';
import { plainText } from '../formats/plain-text';

/**
 * The bank may write any text with markup. It shows where a place asks for the text `asWritten`, among the values to
 * put into it. So does whoever needs an address: an "&" means something else there.
 */
@Injectable()
export class TextParser extends TranslateDefaultParser {
  protected override interpolateString(text: string, values?: Readonly<Record<string, unknown>>): string {
    return super.interpolateString(values?.['asWritten'] ? text : plainText(text), values);
  }
}
