/*
 * Collects what the features contribute and registers it under the injection tokens from which
 * shared code reads it. Each kind of contribution is picked from allFeatures by its property name,
 * and a feature may leave out those it has nothing for.
 */
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { STATES } from '../kastrel-core/navigation/states';
import { calendarioActions } from '../kastrel-domain-model/calendario/calendario-actions';
import { DEMO_PARTS } from '../kastrel-domain-model/demo/demo-backend';
import { HOME_SECTIONS } from '../kastrel-domain-model/home-section';
import { DETAIL_VIEWS } from '../kastrel-domain-model/movement-detail/detail-views';
import { rubricaActions } from '../kastrel-domain-model/rubrica/rubrica-actions';
import { ORDER_ACTIONS } from '../kastrel-orders/functions/order-actions';
import { oneclickActions } from '../kastrel-orders/oneclick/oneclick-actions';
import { allFeatures } from './all-features';
import { allStates } from './routes';

/**
 * Drops only undefined, which a feature without the property yields, and keeps the order of the
 * rest.
 */
const all = <T>(parts: readonly (T | undefined)[]) => parts.filter((part) => part !== undefined);

/** What the features bring, where the shared code looks for it. */
export function provideFeatures(): EnvironmentProviders {
  // Sections are merged into one record by id, so for a duplicate id the later feature in
  // allFeatures wins; Object.assign skips features without sections.
  return makeEnvironmentProviders([
    { provide: STATES, useValue: allStates },
    {
      provide: ORDER_ACTIONS,
      useValue: [
        ...all(allFeatures.map(({ actions }) => actions)),
        calendarioActions,
        oneclickActions,
        rubricaActions,
      ],
    },
    { provide: DETAIL_VIEWS, useValue: all(allFeatures.map(({ views }) => views)) },
    { provide: HOME_SECTIONS, useValue: Object.assign({}, ...allFeatures.map(({ sections }) => sections)) },
    { provide: DEMO_PARTS, useValue: all(allFeatures.map(({ demo }) => demo)) },
  ]);
}
