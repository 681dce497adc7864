import { Feature } from '@/domain/feature/feature';
import type { BlockedUser } from './unlock/autosblocco-services';
import type { CambioObbligatorio } from './login/login-outcome';
import { LoginController } from './login-controller';

declare module '@/core/navigation/states' {
  interface StateParams {
    'app.auth.login': { fromPrelogin?: boolean };
    'app.auth.cambioCredenziali': { info?: CambioObbligatorio };
    'app.auth.autosblocco': Partial<BlockedUser>;
    'app.auth.loginZez': object;
    'app.auth.displayCredentialZez': object;
  }
}

export const authFeature: Feature = {
  states: {
    'app.auth.login': {
      url: 'app/auth/login',
      // Part of the initial bundle, because nearly every start of the app opens it.
      load: async () => LoginController,
    },
    'app.auth.cambioCredenziali': {
      url: 'app/auth/cambio-credenziali',
      load: () =>
        import('./credential-change/cambio-credenziali-controller').then(
          (m) => m.CambioCredenzialiController,
        ),
      parts: ['kastrel-auth-credentials'],
      ofLogin: true,
    },
    'app.auth.autosblocco': {
      url: 'app/auth/autosblocco',
      load: () => import('./unlock/autosblocco-controller').then((m) => m.AutosbloccoController),
      // The names of the secret questions are among the profile's texts.
      parts: ['kastrel-auth-credentials', 'kastrel-profile'],
      ofLogin: true,
    },
    'app.auth.loginZez': {
      url: 'app/auth/login-zez',
      load: () => import('./migrated/login-zez-controller').then((m) => m.LoginZezController),
      parts: ['kastrel-auth-credentials'],
      ofLogin: true,
    },
    'app.auth.displayCredentialZez': {
      url: 'app/auth/display-zez',
      load: () =>
        import('./migrated/display-credential-zez-controller').then((m) => m.DisplayCredentialZezController),
      parts: ['kastrel-auth-credentials'],
      ofLogin: true,
    },
  },
};
