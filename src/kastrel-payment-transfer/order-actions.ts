import { DocumentRequest, OrderActionTable } from '../kastrel-orders/functions/order-actions';
import { Order } from '../kastrel-orders/order/order';

const print = (family: 'sepa' | 'esteri'): { readonly stampa: DocumentRequest<Order> } => ({
  stampa: {
    path: `/bonifici/${family}/stampa/dettaglio`,
    key: ({ id }) => ({ idBonifico: id, tipoReport: 'PDF' }),
  },
});

export const transferActions: OrderActionTable = {
  BONIFICOSEPA: print('sepa'),
  BONIFICOFISCALE: print('sepa'),
  BONIFICOGIRO: print('sepa'),
  BONIFICOBIR: print('sepa'),
  BONIFICOESTERO: print('esteri'),
};
