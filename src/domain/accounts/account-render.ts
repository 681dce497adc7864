import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { PickerEntry } from '@/kit/elements/smart-selector/smart-selector';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { accountLabel } from '@/core/utility/lists';

interface Styled {
  readonly classes?: unknown;
}

export function classesOf({ classes }: Styled): string {
  return Array.isArray(classes) ? classes.join(' ') : typeof classes === 'string' ? classes : '';
}

/** The code without its prefix for branch or service: "00000417" for "001-00000417". */
export function withoutBranch(code: string | null | undefined): string {
  return `${code ?? ''}`.replace(/^[^-]*-/, '');
}

interface AccountRecord extends Styled {
  readonly numeroConto?: string;
  readonly alias?: string | null;
  readonly intestazione?: string;
  readonly saldo?: { readonly saldoDisponibile?: number | string | null; readonly divisa?: string } | null;
  /** The second line of an account without a balance. */
  readonly fieldToShow?: string | null;
}

interface TradingAccountRecord extends Styled {
  readonly codiceTitoli?: string | null;
  readonly intestazione?: string | null;
  readonly balance?: { readonly saldoDisponibile?: string | number | null };
}

interface PortfolioRecord extends Styled {
  readonly intestazione?: string | null;
  readonly codiceIban?: string;
}

/** How pickers show accounts. The functions can be passed as callbacks. */
@Injectable({ providedIn: 'root' })
export class AccountRender {
  private readonly language = inject(TranslateService).currentLang;

  readonly smartSelectorRender = (account: AccountRecord): PickerEntry => {
    const { saldoDisponibile, divisa } = account.saldo ?? {};
    return {
      title: accountLabel(account),
      subTitle: !account.saldo
        ? account.fieldToShow
        : typeof saldoDisponibile === 'number'
          ? kstcurrency(saldoDisponibile, this.language(), true, divisa)
          : saldoDisponibile,
      classes: classesOf(account),
    };
  };

  readonly smartSelectorRenderTrading = (account: TradingAccountRecord): PickerEntry => ({
    title: [withoutBranch(account.codiceTitoli), account.intestazione].filter(Boolean).join(' '),
    subTitle: account.balance?.saldoDisponibile,
    classes: classesOf(account),
  });

  readonly smartSelectorRenderPortfolio = (account: PortfolioRecord): PickerEntry => ({
    title: account.intestazione ?? '',
    subTitle: account.codiceIban,
    classes: classesOf(account),
  });
}
