/*
 * Registers the offers page as a state without parameters, whose component is imported only when
 * the state needs it.
 */
import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.wexa.vetrina': NoParams;
  }
}

export const offersFeature: Feature = {
  states: {
    'logged.wexa.vetrina': {
      url: 'logged/wexa/vetrina',
      load: () => import('./wexa-vetrina-controller').then((m) => m.WexaVetrinaController),
      parts: ['kastrel-wexa'],
    },
  },
};
