import { Feature } from '../kastrel-domain-model/feature';

declare module '../kastrel-core/navigation/states' {
  interface StateParams {
    'logged.profile.account': NoParams;
    'logged.profile.credenziali': NoParams;
    'logged.profile.rapporti': NoParams;
    'logged.profile.rapportipredefiniti': NoParams;
    'logged.profile.limiti': NoParams;
    'logged.profile.limiti.modifica': NoParams;
  }
}

const parts = ['kastrel-profile'];

export const profileFeature: Feature = {
  states: {
    'logged.profile.account': {
      url: 'logged/profile/account',
      load: () => import('./profile-account-ctrl').then((m) => m.ProfileAccountCtrl),
      parts,
    },
    'logged.profile.credenziali': {
      url: 'logged/profile/credenziali',
      load: () => import('./profilo-credenziali-controller').then((m) => m.ProfiloCredenzialiController),
      parts: [...parts, 'kastrel-auth-credentials', 'kastrel-authenticators'],
    },
    'logged.profile.rapporti': {
      url: 'logged/profile/rapporti',
      load: () => import('./profilo-rapporti-controller').then((m) => m.ProfiloRapportiController),
      parts,
    },
    'logged.profile.rapportipredefiniti': {
      url: 'logged/profile/rapportipredefiniti',
      load: () =>
        import('./profilo-rapporti-predefiniti-controller').then(
          (m) => m.ProfiloRapportiPredefinitiController,
        ),
      parts,
    },
    'logged.profile.limiti': {
      url: 'logged/profile/limiti',
      load: () => import('./limiti-profilo-controller').then((m) => m.LimitiProfiloController),
      parts,
    },
    'logged.profile.limiti.modifica': {
      url: 'logged/profile/limiti/modifica-limiti',
      load: () => import('./modifica-limiti-controller').then((m) => m.ModificaLimitiController),
      parts,
    },
  },
};
