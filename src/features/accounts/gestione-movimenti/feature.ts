import { Feature } from '@/domain/feature/feature';
import type { ChosenAccount } from '@/domain/filing/gestione-movimenti-service';

declare module '@/core/navigation/states' {
  interface StateParams {
    /** An account or all accounts, as the customer selected on the home page. */
    'logged.situazione.movimenti': { rapportoDaWidget?: ChosenAccount };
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
};
