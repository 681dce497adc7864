import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { translate } from '../utility/utility';

/**
 * The text of a key that ends with a code of the bank: a code without a text shows itself, also where the key says what
 * it is of ("stato_A"). Read in a `computed` or a template, texts that arrive later still show. A ready text passes
 * unchanged, such as a price.
 */
export function codeText(translateService: TranslateService, key: string): string {
  return translate(
    translateService,
    key,
    /^[A-Za-z]\S*\.(?:[a-z]+_(?=[A-Z]))?([^\s.]+)$/.exec(key)?.[1] ?? key,
  );
}

/** In place of `translate` wherever the end of the key comes from the bank. */
@Pipe({ name: 'codeText', pure: false })
export class CodeTextPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(key: string): string {
    return codeText(this.translate, key);
  }
}
