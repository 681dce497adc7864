import { InjectionToken } from '@angular/core';
import type { DetailRow } from '../../kastrel-kit/elements/rows/detail-rows';

/** An order of some kind as the movement detail shows it. */
export interface DetailView<O = never> {
  readonly rows: (order: O) => readonly DetailRow[];
  /** Whether the customer may revoke such an order; by default as `annullabile` says. */
  readonly revocabile?: (order: O) => boolean | null | undefined;
}

/** By function code; each is loaded when the first such order shows. */
export type DetailViews = Readonly<Record<string, () => Promise<DetailView>>>;

/** One table of each feature whose orders show among the movements, gathered by the shell. */
export const DETAIL_VIEWS = new InjectionToken<readonly DetailViews[]>('DETAIL_VIEWS', { factory: () => [] });
