import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.assicurazioni': {
      /** Id of the policy to show first. */
      idRapporto?: string | number | null;
    };
  }
}

export const policiesFeature: Feature = {
  states: {
    'logged.assicurazioni': {
      url: 'logged/assicurazioni',
      load: () => import('./assicurazioni-controller').then((m) => m.AssicurazioniController),
      parts: ['kastrel-assicurazioni'],
    },
  },
};
