import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.mutui': NoParams;
  }
}

export const loansFeature: Feature = {
  states: {
    'logged.mutui': {
      url: 'logged/mutui',
      load: () => import('./mutui-controller').then((m) => m.MutuiController),
      parts: ['kastrel-mutui-e-finanziamenti'],
    },
  },
};
