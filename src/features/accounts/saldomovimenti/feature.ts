import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';

interface MovementsParams {
  /** The account to begin with. */
  idRapporto?: number;
  /** What a search has understood: the day or the period asked for. */
  parseSearchResults?: { readonly payload: unknown };
}

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.saldomovimenti': MovementsParams;
    /** The same for card accounts. */
    'logged.cartaconto.ricaricarica.elenco': MovementsParams;
  }
}

const screen = {
  load: () => import('./saldo-movimenti-ctrl').then((m) => m.SaldoMovimentiCtrl),
  parts: ['kastrel-saldomovimenti'],
  screenRotation: true,
};

export const movementsFeature: Feature = {
  states: {
    'logged.saldomovimenti': {
      ...screen,
      url: 'logged/saldomovimenti',
      ahead: () =>
        import('@/domain/accounts/saldo-movimenti-services').then(
          (m) => () => inject(m.SaldoMovimentiServices).getMovimentiParametri(),
        ),
    },
    'logged.cartaconto.ricaricarica.elenco': {
      ...screen,
      url: 'logged/cartaconto/ricarica-rica/elenco',
      ahead: () =>
        import('@/domain/accounts/saldo-movimenti-services').then(
          (m) => () => inject(m.SaldoMovimentiServices).getMovimentiParametriCartaConto(),
        ),
    },
  },
};
