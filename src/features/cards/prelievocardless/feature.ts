import type { OrderPrefill } from '@/orders/order/order';
import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.prelievocardless': OrderPrefill;
  }
}

export const cardlessWithdrawalFeature: Feature = {
  states: {
    'logged.prelievocardless': {
      url: 'logged/prelievocardless',
      load: () => import('./prelievo-cardless-controller').then((m) => m.PrelievoCardlessController),
      parts: ['kastrel-prelievocardless'],
    },
  },
  session: { menu: () => import('./show-pending-withdrawal').then((m) => m.showPendingWithdrawal) },
};
