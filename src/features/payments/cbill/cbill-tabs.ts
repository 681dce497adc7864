import { ScreenTab } from '@/kit/elements/screen-tabs/screen-tabs';

/** The ways to pay a bill, and the favourite billers. */
export const CBILL_TABS: readonly ScreenTab[] = [
  { label: 'cbill.diretto', id: 'logged.cbill.diretto' },
  { label: 'cbill.ricerca', id: 'logged.cbill.ricerca' },
  { label: 'cbill.preferiti.titolo', id: 'logged.cbill.preferiti' },
];
