import { States } from '../kastrel-core/navigation/states';

declare module '../kastrel-core/navigation/states' {
  interface StateParams {
    'app.auth.login': { fromPrelogin?: boolean };
  }
}

export const authStates: States = {
  'app.auth.login': {
    url: 'app/auth/login',
    load: () => import('./login-controller').then((m) => m.LoginController),
  },
};
