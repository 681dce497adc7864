import { Feature } from '@/domain/feature/feature';
import type { OrderPrefill } from '@/orders/order/order';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.jiffy.profilo.info': NoParams;
    'logged.jiffy.profilo.rapporti': NoParams;
    'logged.jiffy.profilo.massimali': NoParams;
    'logged.jiffy.profilo.disattiva': NoParams;
    'logged.jiffy.pagamenti.elenco': NoParams;
    'logged.jiffy.pagamenti.nuovo': OrderPrefill;
    'logged.jiffy.attivazione': NoParams;
  }
}

const parts = ['kastrel-jiffy'];

/** The circuit whose members pay each other by phone number, whatever their bank. */
export const phoneCircuitFeature: Feature = {
  states: {
    'logged.jiffy.profilo.info': {
      url: 'logged/jiffy/profilo/info',
      load: () => import('./jiffy-info-ctrl').then((m) => m.JiffyInfoCtrl),
      parts,
    },
    'logged.jiffy.profilo.rapporti': {
      url: 'logged/jiffy/profilo/rapporti',
      load: () => import('./jiffy-rapporti-ctrl').then((m) => m.JiffyRapportiCtrl),
      parts,
    },
    'logged.jiffy.profilo.massimali': {
      url: 'logged/jiffy/profilo/massimali',
      load: () => import('./jiffy-massimali-ctrl').then((m) => m.JiffyMassimaliCtrl),
      parts,
    },
    'logged.jiffy.profilo.disattiva': {
      url: 'logged/jiffy/profilo/disattiva',
      load: () => import('./jiffy-disattiva-ctrl').then((m) => m.JiffyDisattivaCtrl),
      parts,
    },
    'logged.jiffy.pagamenti.elenco': {
      url: 'logged/jiffy/pagamenti/elenco',
      load: () => import('./jiffy-elenco-ctrl').then((m) => m.JiffyElencoCtrl),
      parts: [...parts, 'kastrel-saldomovimenti'],
    },
    'logged.jiffy.pagamenti.nuovo': {
      url: 'logged/jiffy/pagamenti/nuovo',
      load: () => import('./jiffy-pagamento-ctrl').then((m) => m.JiffyPagamentoCtrl),
      parts,
    },
    'logged.jiffy.attivazione': {
      url: 'logged/jiffy/attivazione',
      load: () => import('./jiffy-app-ctrl').then((m) => m.JiffyAppCtrl),
      parts,
    },
  },
  actions: { P2PPAGAMENTOJIFFY: { outcome: () => null } },
};
