import type { Occorrenza } from './appuntamento';

/** Green marks appointments that the customer can edit. */
export const markColour = ({ modificabile }: Pick<Occorrenza, 'modificabile'>) =>
  modificabile ? 'var(--kst-positive)' : 'var(--kst-ink-soft)';
