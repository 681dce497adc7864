import { Feature } from '../kastrel-domain-model/feature';
import type { RapportoDaWidget } from '../kastrel-domain-model/rapporto-da-widget';

declare module '../kastrel-core/navigation/states' {
  interface StateParams {
    'logged.situazione.movimenti': { rapportoDaWidget?: RapportoDaWidget };
  }
}

export const movementManagementFeature: Feature = {
  states: {
    'logged.situazione.movimenti': {
      url: 'logged/situazione/movimenti',
      load: () => import('./gestione-movimenti-ctrl').then((m) => m.GestioneMovimentiCtrl),
      parts: ['kastrel-gestione-movimenti', 'kastrel-saldomovimenti'],
    },
  },
  demo: () => import('./demo').then((m) => m.demo),
};
