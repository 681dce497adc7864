import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.situazionetitoli': {
      /** Full code of the dossier to show first. A colon and the text after it are ignored. */
      idRapporto?: string | null;
    };
  }
}

export const securitiesPositionFeature: Feature = {
  states: {
    'logged.situazionetitoli': {
      url: 'logged/situazionetitoli',
      load: () => import('./situazione-titoli-controller').then((m) => m.SituazioneTitoliController),
      parts: ['kastrel-situazionetitoli'],
    },
  },
};
