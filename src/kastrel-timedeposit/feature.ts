import { Feature } from '../kastrel-domain-model/feature';

const view = (name: keyof typeof import('./deposit-views'), parts: readonly string[]) => ({
  load: () => import('./deposit-views').then((views) => views[name]),
  parts,
});

export const timeDepositFeature: Feature = {
  views: {
    TIMEDEPOSIT: view('timedeposit', ['kastrel-timedeposit']),
    TIMEDEPOSITCAT: view('timedepositcat', ['kastrel-timedepositcat']),
  },
};
