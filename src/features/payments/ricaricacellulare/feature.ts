import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';
import { topUpActions } from './top-up-actions';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.ricaricacellulare': OrderPrefill;
  }
}

export const topUpFeature: Feature = {
  states: {
    'logged.ricaricacellulare': {
      url: 'logged/ricaricacellulare',
      load: () => import('./ricarica-cellulare-ctrl').then((m) => m.RicaricaCellulareCtrl),
      parts: ['kastrel-ricaricacellulare'],
    },
  },
  actions: topUpActions,
  views: {
    RICARICACELLULARE: {
      load: () => import('./top-up-views').then((m) => m.topUpView),
      parts: ['kastrel-ricaricacellulare'],
    },
  },
};
