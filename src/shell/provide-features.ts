import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { MORE_STATES, STATES } from '@/core/navigation/states';
import { DEMO_PARTS } from '@/demo/demo-backend';
import { HOME_SECTIONS } from '@/domain/feature/home-section';
import { DETAIL_VIEWS } from '@/domain/movement-detail/detail-views';
import { ORDER_ACTIONS } from '@/orders/functions/order-actions';
import { allStates, contributions, loadFeatures } from './features';

/** Provides the features' contributions to the code that all features share. */
export function provideFeatures(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: STATES, useValue: allStates },
    { provide: MORE_STATES, useValue: loadFeatures },
    { provide: ORDER_ACTIONS, useFactory: () => contributions('actions') },
    { provide: DETAIL_VIEWS, useFactory: () => contributions('views') },
    { provide: HOME_SECTIONS, useFactory: () => Object.assign({}, ...contributions('sections')) },
    {
      provide: DEMO_PARTS,
      useValue: async (isSession: boolean) =>
        isSession ? (await import('./all-demos')).allDemos : (await import('./start-demos')).startDemos,
    },
  ]);
}
