import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.home': NoParams;
  }
}

export const homeFeature: Feature = {
  states: {
    'logged.home': {
      url: 'logged/home',
      load: () => {
        // Preloads the section that is open by default.
        import('./sections/home-andamento-saldo').catch(() => undefined);
        return import('./home-ctrl').then((m) => m.HomeCtrl);
      },
      parts: ['kastrel-home', 'kastrel-saldomovimenti'],
    },
  },
  session: { home: () => import('./home-start').then((m) => m.startHome) },
};
