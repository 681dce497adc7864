import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.riba': OrderPrefill;
  }
}

export const ribaFeature: Feature = {
  states: {
    'logged.riba': {
      url: 'logged/riba',
      load: () => import('./riba-controller').then((m) => m.RibaController),
      parts: ['kastrel-riba'],
    },
  },
  actions: { PAGEFFETTI: { outcome: () => ({ ripeti: false, oneClick: false }) } },
};
