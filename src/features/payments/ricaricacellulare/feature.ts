import { inject } from '@angular/core';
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
      ahead: () =>
        import('./ricarica-cellulare-services').then(
          (m) => () => inject(m.RicaricaCellulareServices).getParametri(),
        ),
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
