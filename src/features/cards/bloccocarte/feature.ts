import { Feature } from '@/domain/feature/feature';

export const cardBlockFeature: Feature = {
  modals: {
    apriBloccoCarte: {
      load: () => import('./blocco-carte-controller').then((m) => m.BloccoCarteController),
      parts: ['kastrel-bloccocarte'],
    },
  },
};
