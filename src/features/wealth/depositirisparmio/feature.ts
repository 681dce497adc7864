import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.depositirisparmio': NoParams;
  }
}

export const savingsFeature: Feature = {
  states: {
    'logged.depositirisparmio': {
      url: 'logged/depositirisparmio',
      load: () => import('./depositi-risparmio-controller').then((m) => m.DepositiRisparmioController),
      parts: ['kastrel-depositirisparmio'],
    },
  },
};
