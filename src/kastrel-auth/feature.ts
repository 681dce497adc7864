import { Feature } from '../kastrel-domain-model/feature';
import { LoginController } from './login-controller';

declare module '../kastrel-core/navigation/states' {
  interface StateParams {
    'app.auth.login': { fromPrelogin?: boolean };
  }
}

export const authFeature: Feature = {
  states: {
    'app.auth.login': {
      url: 'app/auth/login',
      // Nearly every start leads here: it comes along with the app.
      load: async () => LoginController,
    },
  },
};
