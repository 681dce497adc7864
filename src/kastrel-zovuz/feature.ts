import { Feature } from '../kastrel-domain-model/feature';
import { OrderActions } from '../kastrel-orders/functions/order-actions';

const actions: OrderActions<{ readonly idZovuz?: string | number | null }> = {
  stampa: { path: '/zovuz/stampa/dettaglio', key: ({ idZovuz }) => ({ idZovuz }) },
};

/** Payments by link. */
export const paymentLinksFeature: Feature = {
  actions: { ZOVUZ: actions },
  views: {
    ZOVUZ: {
      load: () => import('./payment-link-views').then((m) => m.paymentLinkView),
      parts: ['kastrel-zovuz'],
    },
  },
};
