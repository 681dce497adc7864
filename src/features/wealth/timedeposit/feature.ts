import type { States } from '@/core/navigation/states';
import { Feature } from '@/domain/feature/feature';
import type { Deposit } from './deposit';
import { depositActions } from './deposit-actions';
import { DepositProduct, PRODUCTS } from './products';

interface EarlyEnd {
  /** The deposit to end. */
  dettagliVincolo?: Deposit;
}

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.timedeposit': NoParams;
    'logged.timedeposit.elenco': NoParams;
    'logged.timedeposit.estinzione': EarlyEnd;
    'logged.timedepositcat': NoParams;
    'logged.timedepositcat.elenco': NoParams;
    'logged.timedepositcat.estinzione': EarlyEnd;
  }
}

const PARTS = { timedeposit: ['kastrel-timedeposit'], timedepositcat: ['kastrel-timedepositcat'] };

const SCREENS = {
  acquisto: () => import('./time-deposit-controller').then((m) => m.TimeDepositController),
  elenco: () => import('./time-deposit-elenco-controller').then((m) => m.TimeDepositElencoController),
  estinzione: () =>
    import('./time-deposit-estinzione-controller').then((m) => m.TimeDepositEstinzioneController),
};

const statesOf = ({ texts, states }: DepositProduct): States =>
  Object.fromEntries(
    Object.entries(SCREENS).map(([screen, load]) => {
      const state = states[screen as keyof typeof SCREENS];
      return [state, { url: state.replaceAll('.', '/'), load, parts: PARTS[texts] }];
    }),
  );

export const timeDepositFeature: Feature = {
  states: Object.assign({}, ...PRODUCTS.map(statesOf)) as States,
  actions: depositActions,
  views: Object.fromEntries(
    PRODUCTS.map(({ view, texts }) => [
      view,
      { load: () => import('./deposit-views').then((views) => views[texts]), parts: PARTS[texts] },
    ]),
  ),
};
