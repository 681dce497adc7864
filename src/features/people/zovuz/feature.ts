import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';
import { OrderActions } from '@/orders/functions/order-actions';
import type { OrderPrefill } from '@/orders/order/order';
import type { PaymentLink } from './payment-link';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.zovuz.elenco': NoParams;
    'logged.zovuz.nuovo': OrderPrefill;
  }
}

const parts = ['kastrel-zovuz'];
const ahead = () => import('./zovuz-services').then((m) => () => inject(m.ZovuzServices).getParametri());

const actions: OrderActions<PaymentLink> = {
  stampa: { path: '/zovuz/stampa/dettaglio', key: ({ idZovuz }) => ({ idZovuz }) },
  inviaLink: (order, _code, injector) => import('./send-link').then((m) => m.sendLink(order, injector)),
  outcome: ({ reinoltra }) => ({ oneClick: false, inviaLink: reinoltra }),
};

export const paymentLinksFeature: Feature = {
  states: {
    'logged.zovuz.elenco': {
      url: 'logged/zovuz/elenco',
      load: () => import('./zovuz-elenco-controller').then((m) => m.ZovuzElencoController),
      ahead,
      parts: [...parts, 'kastrel-saldomovimenti'],
    },
    'logged.zovuz.nuovo': {
      url: 'logged/zovuz/nuovo',
      load: () => import('./zovuz-nuovo-controller').then((m) => m.ZovuzNuovoController),
      ahead,
      parts,
    },
  },
  actions: { ZOVUZ: actions },
  views: { ZOVUZ: { load: () => import('./payment-link-views').then((m) => m.paymentLinkView), parts } },
};
