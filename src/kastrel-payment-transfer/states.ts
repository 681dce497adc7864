import { States } from '../kastrel-core/navigation/states';
import { OrderPrefill } from '../kastrel-orders/order/order';

declare module '../kastrel-core/navigation/states' {
  interface StateParams {
    'logged.transfer.sepa': OrderPrefill;
    'logged.transfer.giroconto': OrderPrefill;
  }
}

const parts = ['kastrel-payment-transfer'];

export const transferStates: States = {
  'logged.transfer.sepa': {
    url: 'logged/transfer/sepa',
    load: () => import('./transfer-sepa-ctrl').then((m) => m.TransferSepaCtrl),
    parts,
  },
  'logged.transfer.giroconto': {
    url: 'logged/transfer/giroconto',
    load: () => import('./giroconto-ctrl').then((m) => m.GirocontoCtrl),
    parts,
  },
};
