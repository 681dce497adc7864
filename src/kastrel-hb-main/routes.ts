import { inject } from '@angular/core';
import { Route } from '@angular/router';
import { outOfSession, passGates } from '../kastrel-core/navigation/gates';
import { stateRoutes } from '../kastrel-core/navigation/state-routes';
import { States } from '../kastrel-core/navigation/states';
import { LanguageService } from '../kastrel-core/texts/language-service';
import { loadParts } from '../kastrel-core/texts/load-parts';
import { allFeatures } from './all-features';

export const allStates: States = Object.assign({}, ...allFeatures.map(({ states }) => states));

/** What may stand between a customer and a screen, in the order in which it is asked. */
export const gates = allFeatures.flatMap((feature) => feature.gates ?? []);

/** What stands around the screens of a session, with its own texts. */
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
    children: stateRoutes(allStates, 'logged', [passGates(gates), loadParts]),
  },
  { path: '**', redirectTo: 'app/auth/login' },
];
