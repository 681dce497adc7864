import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';
import { carTaxActions } from './car-tax-actions';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.bolloaci': OrderPrefill;
  }
}

const parts = ['kastrel-bolloaci'];

export const carTaxFeature: Feature = {
  states: {
    'logged.bolloaci': {
      url: 'logged/bolloaci',
      load: () => import('./bollo-aci-ctrl').then((m) => m.BolloAciCtrl),
      ahead: () =>
        import('./bollo-aci-services').then((m) => () => inject(m.BolloAciServices).getParametri()),
      parts,
    },
  },
  actions: carTaxActions,
  views: {
    PAGACI: { load: () => import('./car-tax-views').then((m) => m.carTaxView), parts },
  },
};
