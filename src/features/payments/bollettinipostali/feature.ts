/*
 * Registers two routes, one for blank and one for printed postal bulletins, along with the actions
 * and the detail view that they share.
 */
import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';
import { postalActions } from './postal-actions';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.bollettinipostali.bianco': OrderPrefill;
    'logged.bollettinipostali.premarcato': OrderPrefill;
  }
}

const parts = ['kastrel-bollettinipostali'];

/**
 * One view serves both function names, the plain one and the one ending in SSB, under which the
 * screens send their orders.
 */
const view = { load: () => import('./postal-views').then((m) => m.postalView), parts };

export const postalBulletinsFeature: Feature = {
  states: {
    'logged.bollettinipostali.bianco': {
      url: 'logged/bollettinipostali/bianco',
      // Both states import the same module, which is loaded once, and pick their own screen from
      // it.
      load: () => import('./postal-controllers').then((m) => m.BiancoController),
      parts,
    },
    'logged.bollettinipostali.premarcato': {
      url: 'logged/bollettinipostali/premarcato',
      load: () => import('./postal-controllers').then((m) => m.PremarcatoController),
      parts,
    },
  },
  actions: postalActions,
  views: { BOLLETTINOPOSTALE: view, BOLLETTINOPOSTALESSB: view },
};
