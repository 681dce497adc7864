import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'app.atm': NoParams;
    'app.auth.trovaci': NoParams;
    'logged.atm': NoParams;
    'logged.trovaci': NoParams;
  }
}

const atm = {
  load: () => import('./atm-controller').then((m) => m.AtmController),
  parts: ['kastrel-atm'],
};
const trovaci = {
  load: () => import('./trovaci-controller').then((m) => m.TrovaciController),
  parts: ['kastrel-atm'],
};

/** Cash machines and branches, before the login and after it. */
export const atmFeature: Feature = {
  states: {
    'app.atm': { url: 'app/atm', ...atm },
    'app.auth.trovaci': { url: 'app/auth/trovaci', ...trovaci },
    'logged.atm': { url: 'logged/atm', ...atm },
    'logged.trovaci': { url: 'logged/trovaci', ...trovaci },
  },
};
