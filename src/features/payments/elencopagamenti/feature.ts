import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.elencopagamenti': NoParams;
  }
}

export const paymentsFeature: Feature = {
  states: {
    'logged.elencopagamenti': {
      url: 'logged/elencopagamenti',
      load: () => import('./elenco-pagamenti-controller').then((m) => m.ElencoPagamentiController),
      ahead: () =>
        import('./elenco-pagamenti-services').then(
          (m) => () => inject(m.ElencoPagamentiServices).getParametri(),
        ),
      parts: ['kastrel-elencopagamenti', 'kastrel-saldomovimenti'],
    },
  },
};
