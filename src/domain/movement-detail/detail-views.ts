import { InjectionToken, Injector } from '@angular/core';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import type { OrderOffer } from '@/orders/functions/order-actions';

/** How the detail of a movement shows one kind of order. */
export interface DetailView<O = never> {
  readonly rows: (order: O) => readonly DetailRow[];
  /** Offers or hides actions, whatever the order's `ripetibile`, `annullabile` and `operazioneOneClick` say. */
  readonly bar?: (order: O, injector: Injector) => OrderOffer;
  /** Such orders have no category and no tags. */
  readonly unfiled?: boolean;
}

/** A `DetailView` that loads when the first order of its kind shows. */
export interface DetailViewDefinition {
  readonly load: () => Promise<DetailView>;
  /** Parts of the texts that the view needs, besides those of the movements. */
  readonly parts?: readonly string[];
}

/** Views by the function code of the order. */
export type DetailViews = Readonly<Record<string, DetailViewDefinition>>;

/** Views of all features: one table for each feature, collected by the shell. */
export const DETAIL_VIEWS = new InjectionToken<readonly DetailViews[]>('DETAIL_VIEWS', { factory: () => [] });
