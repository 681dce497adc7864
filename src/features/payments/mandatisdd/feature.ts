import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';
import { mandateActions } from './mandate-actions';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.mandatisdd.elenco': NoParams;
    'logged.mandatisdd.nuovo': OrderPrefill;
  }
}

const parts = ['kastrel-mandatisdd'];

export const mandatesFeature: Feature = {
  states: {
    'logged.mandatisdd.elenco': {
      url: 'logged/mandatisdd/elenco',
      load: () => import('./elenco-mandati-sdd-controller').then((m) => m.ElencoMandatiSDDController),
      ahead: () =>
        import('./mandati-sdd-services').then(
          (m) => () => inject(m.MandatiSDDServices).getParametri('MANDATISDDINFO'),
        ),
      parts: [...parts, 'kastrel-saldomovimenti'],
    },
    'logged.mandatisdd.nuovo': {
      url: 'logged/mandatisdd/nuovo',
      load: () => import('./nuovo-mandato-sdd-controller').then((m) => m.NuovoMandatoSDDController),
      parts,
    },
  },
  actions: mandateActions,
  views: {
    MANDATISDDDISPO: { load: () => import('./mandate-views').then((m) => m.mandateView), parts },
  },
};
