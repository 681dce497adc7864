/*
 * Registers the route of the consents screen, which takes no parameters and whose controller is
 * imported when load is called.
 */
import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.mascheraconsensi': NoParams;
  }
}

export const consentsFeature: Feature = {
  states: {
    'logged.mascheraconsensi': {
      url: 'logged/mascheraconsensi',
      load: () =>
        import('./maschera-consensi-elenco-controller').then((m) => m.MascheraConsensiElencoController),
      parts: ['kastrel-mascheraconsensi'],
    },
  },
};
