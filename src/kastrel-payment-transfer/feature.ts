/*
 * Ties transfers into the app: two screens, printing by function code, views of movements and demo
 * data. Screens, views and demo are imported only when their functions are called.
 */
import { Feature } from '../kastrel-domain-model/feature';
import { DocumentRequest } from '../kastrel-orders/functions/order-actions';
import type { Order, OrderPrefill } from '../kastrel-orders/order/order';

/**
 * Merges the parameters of both screens into the shared interface; it exists for the compiler
 * alone.
 */
declare module '../kastrel-core/navigation/states' {
  interface StateParams {
    'logged.transfer.sepa': OrderPrefill;
    'logged.transfer.giroconto': OrderPrefill;
  }
}

const parts = ['kastrel-payment-transfer'];

/**
 * The family changes only the path; the key is the same for both.
 */
const print = (family: 'sepa' | 'esteri'): { readonly stampa: DocumentRequest<Order> } => ({
  stampa: {
    path: `/bonifici/${family}/stampa/dettaglio`,
    key: ({ id }) => ({ idBonifico: id, tipoReport: 'PDF' }),
  },
});

/**
 * The outer call fixes the name, the inner one imports the module. The `keyof` type rejects a name
 * that the module does not export.
 */
const view = (name: keyof typeof import('./transfer-views')) => () =>
  import('./transfer-views').then((views) => views[name]);

export const transferFeature: Feature = {
  states: {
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
  },
  actions: {
    BONIFICOSEPA: print('sepa'),
    BONIFICOFISCALE: print('sepa'),
    BONIFICOGIRO: print('sepa'),
    BONIFICOBIR: print('sepa'),
    BONIFICOESTERO: print('esteri'),
  },
  views: {
    BONIFICOSEPA: view('ordinario'),
    CARTACONTODISPOCATEGORIE: view('ordinario'),
    BONIFICOFISCALE: view('fiscale'),
    BONIFICOGIRO: view('giroconto'),
    BONIFICOBIR: view('bir'),
  },
  demo: () => import('./demo').then((m) => m.demo),
};
