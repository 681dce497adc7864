import { EnvironmentInjector, inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.cartecredito.movimenti': NoParams;
  }
}

const MOVEMENTS = 'logged.cartecredito.movimenti';

export const creditCardsFeature: Feature = {
  states: {
    [MOVEMENTS]: {
      url: 'logged/cartecredito/movimenti',
      load: () =>
        import('./carte-credito-movimenti-controller').then((m) => m.CarteCreditoMovimentiController),
      // The filter by category and tags uses the texts of the accounts' movements.
      parts: ['kastrel-cartecredito', 'kastrel-gestione-movimenti'],
    },
  },
  gates: [
    async () => async (state) => {
      if (state !== MOVEMENTS) return true;
      const injector = inject(EnvironmentInjector);
      const { CarteCreditoConsensoServices } = await import('./carte-credito-consenso-services');
      return injector.get(CarteCreditoConsensoServices).checkConsenso();
    },
  ],
};
