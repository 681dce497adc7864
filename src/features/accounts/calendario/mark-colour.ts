import type { Occorrenza } from './appuntamento';

/** What the customer can change is green. */
export const markColour = ({ modificabile }: Pick<Occorrenza, 'modificabile'>) =>
  modificabile ? 'var(--kst-positive)' : 'var(--kst-ink-soft)';
