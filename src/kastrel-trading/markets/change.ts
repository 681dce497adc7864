import { Language, formatNumber } from '../../kastrel-core/formats/number-format';
import type { Figure } from './quote';

/** A number with its sign: "+1,27". */
export function signed(figure: Figure, language: Language, decimals: number): string {
  return formatNumber(figure, language, decimals, '-', Number(figure) > 0 ? '+' : '');
}
