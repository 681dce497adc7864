import { inject } from '@angular/core';
import { Feature } from '@/domain/feature/feature';

interface MovementsParams {
  /** Account to select first. */
  idRapporto?: number;
  /** Result of a search, with the day or period that the customer asked for. */
  parseSearchResults?: { readonly payload: unknown };
}

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.saldomovimenti': MovementsParams;
    /** The same screen for card accounts. */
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
