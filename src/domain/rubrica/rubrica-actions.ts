import type { OrderActionTable } from '@/orders/functions/order-actions';

export const rubricaActions: OrderActionTable = {
  '*': {
    rubrica: async (order, _code, injector) => {
      const { PayeeSaving } = await import('./payee-saving');
      return injector.get(PayeeSaving).save(order);
    },
  },
};
