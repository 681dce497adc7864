import { TranslateService } from '@ngx-translate/core';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { nameWithin } from '@/core/formats/plain-text';

/** Who or what gets the money: a person's or firm's name, whose initials show beside it, or any other text. */
export interface Recipient {
  readonly payee?: string;
  readonly text?: string;
}

interface NamedOrder extends Recipient {
  readonly amount?: number | null;
  readonly currency?: string | null;
}

/** What stands below the amount. */
export function headlineText({ text = '', payee }: Recipient, translate: TranslateService): string {
  return payee
    ? translate.instant('generic.aBeneficiario', { nome: payee })
    : text && translate.instant(`${text}`);
}

/** Tells an order from another one in a popup: "35,00 € a Lucia". */
export function orderName({ amount, currency, ...who }: NamedOrder, translate: TranslateService): string {
  const money = amount && kstcurrency(amount, translate.currentLang(), undefined, currency);
  const text = headlineText(who, translate);
  return [money, text && nameWithin(text)].filter(Boolean).join(' ');
}
