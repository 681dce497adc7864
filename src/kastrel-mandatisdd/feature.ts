/*
 * Offers the mandate actions and one view, whose module is imported only when load is called.
 */
import { Feature } from '../kastrel-domain-model/feature';
import { mandateActions } from './mandate-actions';

export const mandatesFeature: Feature = {
  actions: mandateActions,
  views: {
    MANDATISDDDISPO: {
      load: () => import('./mandate-views').then((m) => m.mandateView),
      parts: ['kastrel-mandatisdd'],
    },
  },
};
