import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';
import { f24Actions } from './f24-actions';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.f24-new': OrderPrefill;
  }
}

const view = { load: () => import('./f24-views').then((m) => m.f24View), parts: ['kastrel-f24'] };

export const f24Feature: Feature = {
  states: {
    'logged.f24-new': {
      url: 'logged/f24-new',
      load: () => import('./f24-new-ctrl').then((m) => m.F24NewCtrl),
      ahead: () => import('./f24-services').then((m) => () => inject(m.F24Services).getParametri()),
      parts: ['kastrel-f24'],
    },
  },
  actions: f24Actions,
  views: { F24SEMPLIFICATO: view, F24STANDARD: view, F24IDENTIFICATIVI: view, F24ACCISE: view },
};
