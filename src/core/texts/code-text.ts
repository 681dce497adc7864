import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { translate } from '../utility/utility';

/**
 * The text of a key that ends with one of the bank's codes. If there is no such text, it returns the code, without a
 * prefix: "A" for "stato_A". A text that loads later still appears if this is called in a `computed` or a
 * template. Ready texts, such as a price, stay unchanged.
 */
export function codeText(translateService: TranslateService, key: string): string {
  return translate(
    translateService,
    key,
    /^[A-Za-z]\S*\.(?:[a-z]+_(?=[A-Z]))?([^\s.]+)$/.exec(key)?.[1] ?? key,
  );
}

/** Use it instead of `translate` wherever the end of the key comes from the bank. */
@Pipe({ name: 'codeText', pure: false })
export class CodeTextPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(key: string): string {
    return codeText(this.translate, key);
  }
}
