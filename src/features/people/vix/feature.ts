import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.vix.account': NoParams;
    'logged.vix.pagamenti.elenco': NoParams;
    'logged.vix.pagamenti.nuovo': NoParams;
  }
}

const parts = ['kastrel-vix'];

/** The bank's own service, whose members pay each other by phone number. */
export const phonePaymentsFeature: Feature = {
  states: {
    'logged.vix.account': {
      url: 'logged/vix/account',
      load: () => import('./vix-account-controller').then((m) => m.VixAccountController),
      parts,
    },
    'logged.vix.pagamenti.elenco': {
      url: 'logged/vix/pagamenti/elenco',
      load: () => import('./vix-elenco-ctrl').then((m) => m.VixElencoCtrl),
      parts,
    },
    'logged.vix.pagamenti.nuovo': {
      url: 'logged/vix/pagamenti/nuovo',
      load: () => import('./vix-pagamento-ctrl').then((m) => m.VixPagamentoCtrl),
      parts,
    },
  },
};
