import type { Occorrenza } from './appuntamento';

/** Editable appointments are green, all others grey. */
export const markColour = ({ modificabile }: Pick<Occorrenza, 'modificabile'>) =>
  modificabile ? 'var(--kst-positive)' : 'var(--kst-ink-soft)';
