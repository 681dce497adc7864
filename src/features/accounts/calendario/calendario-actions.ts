import type { OrderActionTable } from '@/orders/functions/order-actions';

export const calendarioActions: OrderActionTable = {
  '*': {
    calendario: async (order, code, injector) => {
      const { OrderNoting } = await import('./order-noting');
      const notes = injector.get(OrderNoting);
      return !!(await notes.add(order, code)) && notes.tell('GENERIC.ADDED_TO_CALENDAR_MESSAGE');
    },
  },
};
