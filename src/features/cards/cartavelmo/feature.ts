import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.cartavelmo.movimenti': NoParams;
  }
}

export const prepaidCardFeature: Feature = {
  states: {
    'logged.cartavelmo.movimenti': {
      url: 'logged/cartavelmo/movimenti',
      load: () =>
        import('./movimenti/carta-velmo-movimenti-controller').then((m) => m.CartaVelmoMovimentiController),
      parts: ['kastrel-cartavelmo'],
    },
  },
};
