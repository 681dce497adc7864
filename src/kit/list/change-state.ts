import { Amount, Language, formatNumber } from '@/core/formats/number-format';
import type { ListEntry, StateTone } from './list-entry';

/** A number with its sign: "+1,27". */
export function signed(figure: Amount, language: Language, decimals: number): string {
  return formatNumber(figure, language, decimals, '-', Number(figure) > 0 ? '+' : '');
}

/** "+1,27 %" */
export function signedPercent(percentage: Amount, language: Language): string {
  const text = signed(percentage, language, 2);
  return text && `${text}\u00a0%`;
}

/** Green above zero and red below. */
export function signTone(figure: Amount): StateTone {
  const sign = Math.sign(Number(figure));
  return sign > 0 ? 'active' : sign < 0 ? 'wrong' : 'off';
}

/** The change of a price, or the return of a security, with the colour of its sign. */
export function changeState(percentage: Amount, language: Language): ListEntry['state'] {
  const text = signedPercent(percentage, language);
  return text ? { text, tone: signTone(percentage) } : null;
}
