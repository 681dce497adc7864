import { Amount, Language, formatNumber } from '../../kastrel-core/formats/number-format';
import type { ListEntry } from './list-entry';

/** "+1,27 %" */
export function signedPercent(percentage: Amount, language: Language): string {
  const text = formatNumber(percentage, language, 2, '-', Number(percentage) > 0 ? '+' : '');
  return text && `${text}\u00a0%`;
}

/** How far a price has gone, or what a security has brought: green above zero and red below. */
export function changeState(percentage: Amount, language: Language): ListEntry['state'] {
  const text = signedPercent(percentage, language);
  const sign = Math.sign(Number(percentage));
  return text ? { text, tone: sign > 0 ? 'active' : sign < 0 ? 'wrong' : 'off' } : null;
}
