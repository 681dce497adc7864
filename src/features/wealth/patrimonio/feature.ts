import { Feature } from '@/domain/feature/feature';
import type { Mandato } from './posizione-globale';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.patrimonio.globale': NoParams;
    'logged.patrimonio.dettaglio': {
      /** Loaded by the screen if they are missing. */
      mandati?: readonly Mandato[] | null;
      /** Code of the mandate to show first. */
      codiceMandato?: string | null;
    };
  }
}

const parts = ['kastrel-patrimonio'];

export const wealthFeature: Feature = {
  states: {
    'logged.patrimonio.globale': {
      url: 'logged/patrimonio/globale',
      load: () => import('./patrimonio-controller').then((m) => m.PatrimonioController),
      parts,
    },
    'logged.patrimonio.dettaglio': {
      url: 'logged/patrimonio/dettaglio',
      load: () => import('./patrimonio-dettaglio-controller').then((m) => m.PatrimonioDettaglioController),
      parts,
    },
  },
};
