import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { kstcurrency } from '@/core/formats/kstcurrency';
import type { Amount } from '@/core/formats/number-format';
import { GlobalServices } from '@/core/session/global-services';

/** An amount of an account, shown as stars while the customer hides balances. */
@Pipe({ name: 'accountAmount', pure: false })
export class AccountAmountPipe implements PipeTransform {
  private readonly language = inject(TranslateService).currentLang;
  private readonly mostraSaldo = inject(GlobalServices).mostraSaldo;

  transform(amount: Amount, currency?: string | null): string {
    return this.mostraSaldo() ? kstcurrency(amount, this.language(), true, currency) : '******';
  }
}
