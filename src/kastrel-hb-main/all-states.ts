import { Route } from '@angular/router';
import { authStates } from '../kastrel-auth/states';
import { stateRoutes } from '../kastrel-core/navigation/state-routes';
import { States } from '../kastrel-core/navigation/states';

/** Every screen of the app; a feature adds its states here. */
export const allStates: States = { ...authStates };

export const routes: Route[] = [
  { path: 'app', children: stateRoutes(allStates, 'app') },
  { path: 'logged', children: stateRoutes(allStates, 'logged') },
  { path: '**', redirectTo: 'app/auth/login' },
];
