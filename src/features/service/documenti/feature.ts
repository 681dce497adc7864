/*
 * Registers the route of the documents screen, which takes no parameters and whose code is
 * imported when load is called.
 */
import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.documenti': NoParams;
  }
}

export const documentsFeature: Feature = {
  states: {
    'logged.documenti': {
      url: 'logged/documenti',
      load: () => import('./documenti-controller').then((m) => m.DocumentiController),
      parts: ['kastrel-documenti'],
    },
  },
};
