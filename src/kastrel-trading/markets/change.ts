import { Language, formatNumber } from '../../kastrel-core/formats/number-format';
import type { ListEntry } from '../../kastrel-kit/list/list-entry';
import type { Figure } from './quote';

/** A number with its sign: "+1,27". */
export function signed(figure: Figure, language: Language, decimals: number): string {
  return formatNumber(figure, language, decimals, '-', Number(figure) > 0 ? '+' : '');
}

/** "+1,27 %" */
export function signedPercent(figure: Figure, language: Language): string {
  const text = signed(figure, language, 2);
  return text && `${text}\u00a0%`;
}

/** How far a price has gone, green above zero and red below. */
export function changeState(varPerc: Figure, language: Language): ListEntry['state'] {
  const text = signedPercent(varPerc, language);
  if (!text) return null;
  const change = Number(varPerc);
  return { text, tone: change > 0 ? 'active' : change < 0 ? 'wrong' : 'off' };
}
