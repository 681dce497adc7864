import type { OrderPrefill } from '../kastrel-orders/order/order';
import { Feature } from '../kastrel-domain-model/feature';

declare module '../kastrel-core/navigation/states' {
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
