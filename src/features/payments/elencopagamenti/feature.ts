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
      parts: ['kastrel-elencopagamenti', 'kastrel-saldomovimenti'],
    },
  },
};
