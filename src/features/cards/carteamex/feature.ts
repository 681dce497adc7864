import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.carteamex': NoParams;
    /** Null if the outcome of the application is unknown. */
    'logged.carteamex.esito': { esitoPositivo: boolean | null };
  }
}

export const amexCardFeature: Feature = {
  states: {
    'logged.carteamex': {
      url: 'logged/carteamex',
      load: () => import('./carte-amex-controller').then((m) => m.CarteAmexController),
      parts: ['kastrel-carteamex'],
    },
    'logged.carteamex.esito': {
      url: 'logged/carteamex/carteamex',
      load: () => import('./carte-amex-esito').then((m) => m.CarteAmexEsito),
      parts: ['kastrel-carteamex'],
    },
  },
};
