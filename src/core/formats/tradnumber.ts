import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { currency } from './kstcurrency';
import { Amount, Language, formatNumber, writtenDecimals } from './number-format';

/** Formats a quantity or price with `fractionSize` or the currency's decimals, or more if the value has more. */
export function tradnumber(
  amount: Amount,
  language: Language,
  currencyName?: string | null,
  fractionSize?: number | null,
): string {
  const decimals = fractionSize || currency(currencyName || 'EUR').decimals;
  return formatNumber(amount, language, Math.max(decimals, writtenDecimals(amount) ?? 0));
}

/** Formats a price with at most `fractionSize` decimals, by default 2. */
export function tradnumberwithoutcurrency(
  amount: Amount,
  language: Language,
  fractionSize?: number | null,
): string {
  const decimals = fractionSize || 2;
  return formatNumber(amount, language, Math.min(decimals, writtenDecimals(amount) ?? decimals));
}

/** Without `decimals`, it keeps all decimals of the value. */
export function percent(input: Amount, language: Language, decimals?: number): string {
  const text = formatNumber(input, language, decimals);
  return text && `${text}%`;
}

@Pipe({ name: 'tradnumber', pure: false })
export class TradnumberPipe implements PipeTransform {
  private readonly language = inject(TranslateService).currentLang;

  transform(amount: Amount, currencyName?: string | null, fractionSize?: number | null): string {
    return tradnumber(amount, this.language(), currencyName, fractionSize);
  }
}

@Pipe({ name: 'tradnumberwithoutcurrency', pure: false })
export class TradnumberwithoutcurrencyPipe implements PipeTransform {
  private readonly language = inject(TranslateService).currentLang;

  transform(amount: Amount, fractionSize?: number | null): string {
    return tradnumberwithoutcurrency(amount, this.language(), fractionSize);
  }
}

@Pipe({ name: 'percent', pure: false })
export class PercentPipe implements PipeTransform {
  private readonly language = inject(TranslateService).currentLang;

  transform(input: Amount, decimals: number): string {
    return percent(input, this.language(), decimals);
  }
}
