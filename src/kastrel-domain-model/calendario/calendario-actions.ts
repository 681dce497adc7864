/*
 * Offers a calendar action for orders, which loads OrderNoting when called and returns its answer.
 */
import type { OrderActionTable } from '../../kastrel-orders/functions/order-actions';

export const calendarioActions: OrderActionTable = {
  '*': {
    calendario: async (order, code, injector) => {
      const { OrderNoting } = await import('./order-noting');
      return injector.get(OrderNoting).note(order, code);
    },
  },
};
