import { TranslateService } from '@ngx-translate/core';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { nameWithin } from '@/core/formats/plain-text';

/** Who gets the money: `payee` for a person or company, shown with initials, or else `text`, a text or its key. */
export interface Recipient {
  readonly payee?: string;
  readonly text?: string;
}

interface NamedOrder extends Recipient {
  readonly amount?: number | null;
  readonly currency?: string | null;
}

/** The recipient, as shown below the amount. */
export function headlineText({ text = '', payee }: Recipient, translate: TranslateService): string {
  return payee
    ? translate.instant('generic.aBeneficiario', { nome: payee })
    : text && translate.instant(`${text}`);
}

/** Short name of an order for popups, such as "35,00 € a Lucia". */
export function orderName({ amount, currency, ...who }: NamedOrder, translate: TranslateService): string {
  const money = amount && kstcurrency(amount, translate.currentLang(), undefined, currency);
  const text = headlineText(who, translate);
  return [money, text && nameWithin(text)].filter(Boolean).join(' ');
}
