import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'app.auth.impostazioni': NoParams;
    'app.auth.impostazionilingua': NoParams;
    'logged.impostazioni': NoParams;
    'logged.impostazionilingua': NoParams;
  }
}

const impostazioni = {
  load: () => import('./impostazioni-controller').then((m) => m.ImpostazioniController),
  parts: ['kastrel-main'],
};
const lingua = {
  load: () => import('./lingua-controller').then((m) => m.LinguaController),
  parts: ['kastrel-main'],
};

/** The settings screens, which are available before and after the login. */
export const mainFeature: Feature = {
  states: {
    'app.auth.impostazioni': { url: 'app/auth/impostazioni', ...impostazioni },
    'app.auth.impostazionilingua': { url: 'app/auth/impostazioni/impostazionilingua', ...lingua },
    'logged.impostazioni': { url: 'logged/impostazioni', ...impostazioni },
    'logged.impostazionilingua': { url: 'logged/impostazioni/impostazionilingua', ...lingua },
  },
};
