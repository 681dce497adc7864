import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.profile.account': NoParams;
    'logged.profile.credenziali': NoParams;
    'logged.profile.rapporti': NoParams;
    'logged.profile.rapportipredefiniti': NoParams;
    'logged.profile.limiti': NoParams;
    'logged.profile.limiti.modifica': NoParams;
    'logged.profile.notifiche': NoParams;
    'logged.profile.regole': NoParams;
    'logged.profile.supporto': NoParams;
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
      parts: [...parts, 'kastrel-documenti'],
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
    'logged.profile.notifiche': {
      url: 'logged/profile/notifiche',
      load: () => import('./profilo-notifiche-controller').then((m) => m.ProfiloNotificheController),
      parts,
    },
    'logged.profile.regole': {
      url: 'logged/profile/regole',
      load: () => import('./regole-controller').then((m) => m.RegoleController),
      parts,
    },
    'logged.profile.supporto': {
      url: 'logged/profile/supporto',
      load: () => import('./supporto-controller').then((m) => m.SupportoController),
      parts,
    },
  },
  session: { start: () => import('./supporto-bandyer-service').then((m) => m.followSession) },
};
