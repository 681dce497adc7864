import { inject } from '@angular/core';
import { Route } from '@angular/router';
import { outOfSession, passGates } from '@/core/navigation/gates';
import { stateRoutes } from '@/core/navigation/state-routes';
import { LanguageService } from '@/core/texts/language-service';
import { loadParts } from './load-parts';
import { allStates, contributions, loadFeatures } from './features';

/** The component around all screens of a session, and its texts. */
export const shell = {
  load: () => import('./menu-ctrl').then((m) => m.MenuCtrl),
  parts: ['kastrel-main', 'kastrel-messaggi'],
};

export const routes: Route[] = [
  { path: 'app', children: stateRoutes(allStates, 'app', [outOfSession, loadParts]) },
  {
    path: 'logged',
    loadComponent: shell.load,
    canActivate: [
      async () => {
        await Promise.all([inject(LanguageService).loadParts(shell.parts), shell.load()]);
        return true;
      },
    ],
    loadChildren: async () => {
      await loadFeatures();
      return stateRoutes(allStates, 'logged', [passGates(contributions('gates').flat()), loadParts]);
    },
  },
  { path: '**', redirectTo: 'app/auth/login' },
];
