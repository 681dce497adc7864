import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.titoliinscadenza': NoParams;
  }
}

export const expiringSecuritiesFeature: Feature = {
  states: {
    'logged.titoliinscadenza': {
      url: 'logged/titoliinscadenza',
      load: () => import('./titoli-in-scadenza-controller').then((m) => m.TitoliInScadenzaController),
      parts: ['kastrel-titoliinscadenza'],
    },
  },
};
