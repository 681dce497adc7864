/*
 * Registers the bank bulletin's route, actions and detail view, with screen, client and view
 * loaded by dynamic import when they are asked for.
 */
import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';
import { bankBulletinActions } from './bank-bulletin-actions';

/**
 * Merges into the existing interface, so that navigation to this state is checked against
 * `OrderPrefill`.
 */
declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.bollettinibancari': OrderPrefill;
  }
}

const parts = ['kastrel-bollettinibancari'];

const view = { load: () => import('./bank-bulletin-views').then((m) => m.bankBulletinView), parts };

export const bankBulletinsFeature: Feature = {
  states: {
    'logged.bollettinibancari': {
      url: 'logged/bollettinibancari',
      load: () => import('./bollettini-bancari-controller').then((m) => m.BollettiniBancariController),
      // Resolves to a function instead of calling `inject` itself, because `inject` works only in
      // an injection context, which the caller has to provide.
      ahead: () =>
        import('./bollettini-bancari-services').then(
          (m) => () => inject(m.BollettiniBancariServices).getParametri(),
        ),
      parts,
    },
  },
  actions: bankBulletinActions,
  views: { BOLLETTINOBANCARIO: view, BOLLETTINOBANCARIOSP: view },
};
