import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';
import { billActions } from './bill-actions';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.cbill.diretto': OrderPrefill;
    'logged.cbill.ricerca': OrderPrefill;
    'logged.cbill.preferiti': OrderPrefill;
    'logged.cbill.bolloaci': OrderPrefill;
  }
}

const parts = ['kastrel-cbill'];
const ahead = () => import('./cbill-services').then((m) => () => inject(m.CBillServices).getParametri());

export const billsFeature: Feature = {
  states: {
    'logged.cbill.diretto': {
      url: 'logged/cbill/diretto',
      load: () => import('./cbill-diretto-ctrl').then((m) => m.CBillDirettoCtrl),
      ahead,
      parts,
    },
    'logged.cbill.ricerca': {
      url: 'logged/cbill/ricerca',
      load: () => import('./cbill-ricerca-ctrl').then((m) => m.CBillRicercaCtrl),
      ahead,
      parts,
    },
    'logged.cbill.preferiti': {
      url: 'logged/cbill/preferiti',
      load: () => import('./cbill-preferiti-ctrl').then((m) => m.CBillPreferitiCtrl),
      ahead,
      parts,
    },
    'logged.cbill.bolloaci': {
      url: 'logged/cbill/bolloaci',
      load: () => import('./cbill-diretto-ctrl').then((m) => m.CBillBolloAciCtrl),
      ahead: () => import('./cbill-services').then((m) => () => inject(m.CarTaxServices).getParametri()),
      parts: [...parts, 'kastrel-bolloaci'],
    },
  },
  actions: billActions,
  views: {
    EBILLING: { load: () => import('./bill-views').then((m) => m.billView), parts },
  },
};
