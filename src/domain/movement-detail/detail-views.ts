import { InjectionToken, Injector } from '@angular/core';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import type { OrderOffer } from '@/orders/functions/order-actions';

/** An order of some kind as the movement detail shows it. */
export interface DetailView<O = never> {
  readonly rows: (order: O) => readonly DetailRow[];
  /** Where the order's own `ripetibile`, `annullabile` and `operazioneOneClick` do not say it. */
  readonly bar?: (order: O, injector: Injector) => OrderOffer;
  /** It has no category and no tags. */
  readonly unfiled?: boolean;
}

/** Loaded when the first such order shows. */
export interface DetailViewDefinition {
  readonly load: () => Promise<DetailView>;
  /** Text parts that it needs besides those of the movements. */
  readonly parts?: readonly string[];
}

/** By function code. */
export type DetailViews = Readonly<Record<string, DetailViewDefinition>>;

/** One table of each feature whose orders show among the movements, gathered by the shell. */
export const DETAIL_VIEWS = new InjectionToken<readonly DetailViews[]>('DETAIL_VIEWS', { factory: () => [] });
