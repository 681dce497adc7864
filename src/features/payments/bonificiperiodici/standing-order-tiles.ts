import { closeCircleOutline, createOutline, listOutline, pauseOutline, playOutline } from 'ionicons/icons';
import { toDay, today } from '@/core/formats/dates';
import { IconTile } from '@/kit/elements/icon-tiles/icon-tiles';
import type { StandingOrderChange } from './bonifici-periodici-funzioni-services';
import type { StandingOrder } from './standing-order';

/** The changes that the state of a standing order allows. */
export interface FlagAzioni {
  readonly modificabile?: boolean;
  readonly sospendibile?: boolean;
  readonly riattivabile?: boolean;
  readonly revocabile?: boolean;
}

export function allowedActions(order: StandingOrder): FlagAzioni {
  if (order.semaforo) return {};
  switch (order.disposizione?.statoDisposizione) {
    case 'A':
      return { modificabile: true, sospendibile: true, revocabile: true };
    case 'S':
      return { riattivabile: true };
    case 'R':
      // A revoked order can be reactivated until the revocation takes effect.
      return { riattivabile: (toDay(order.dataInserimentoRevoca) ?? '') > today() };
    default:
      return {};
  }
}

const TILES: readonly (readonly [keyof FlagAzioni, 'modifica' | StandingOrderChange, string, string])[] = [
  ['modificabile', 'modifica', 'bonificiperiodici.modifica', createOutline],
  ['sospendibile', 'sospendi', 'bonificiperiodici.sospendi.label', pauseOutline],
  ['riattivabile', 'riattiva', 'bonificiperiodici.riattiva.label', playOutline],
  ['revocabile', 'revoca', 'GENERIC.REVOCA', closeCircleOutline],
];

/** Tiles for the allowed changes and for the order's payments. */
export function standingOrderTiles(
  allowed: FlagAzioni,
  run: (action: 'modifica' | StandingOrderChange) => unknown,
  openMovements: () => unknown,
): IconTile[] {
  return [
    ...TILES.filter(([flag]) => allowed[flag]).map(([, action, label, icon]) => ({
      label,
      icon,
      run: () => run(action),
    })),
    { label: 'bonificiperiodici.movimentiContabili', icon: listOutline, run: openMovements },
  ];
}
