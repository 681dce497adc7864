import { TranslateService } from '@ngx-translate/core';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { nameWithin } from '@/core/formats/plain-text';
import type { OrderHeadline } from './order-kind';

/** Who or what gets the money: a person's or firm's name, whose initials show beside it, or any other text. */
export interface Recipient {
  readonly payee?: string;
  readonly text?: string;
}

export type ShownHeadline = OrderHeadline & Recipient;

/** What stands below the amount. */
export function headlineText({ text = '', payee }: Recipient, translate: TranslateService): string {
  return payee
    ? translate.instant('generic.aBeneficiario', { nome: payee })
    : text && translate.instant(text);
}

/** Tells an order from another one in a popup: "35,00 € a Lucia". */
export function orderName({ amount, currency, ...who }: ShownHeadline, translate: TranslateService): string {
  const money = amount && kstcurrency(amount, translate.currentLang(), undefined, currency);
  return [money, nameWithin(headlineText(who, translate))].filter(Boolean).join(' ');
}
