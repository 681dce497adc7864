import { OrderActionTable } from '../functions/order-actions';

export const oneclickActions: OrderActionTable = {
  '*': {
    oneClick: async (order, code, injector) => {
      const { OneclickSaving } = await import('./oneclick-saving');
      return injector.get(OneclickSaving).save(order, code);
    },
  },
};
