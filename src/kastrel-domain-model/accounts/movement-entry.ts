import { inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ListEntry } from '../../kastrel-kit/list/list-entry';
import { GruppoMovimenti, Movimento, importoConSegno } from './movimenti';
import { SaldoMovimentiServices } from './saldo-movimenti-services';

/**
 * How lists show movements. Made while the screen is created; what kind each movement is shows as soon as the
 * kinds are known.
 *
 *     protected readonly entry = movementEntry();
 */
export function movementEntry(): (movement: Movimento, currency?: string | null) => ListEntry {
  const translate = inject(TranslateService);
  const groups = signal<readonly GruppoMovimenti[]>([]);
  inject(SaldoMovimentiServices)
    .getGruppi()
    .then(
      (answer) => groups.set(answer),
      () => undefined,
    );

  const kind = ({ causale, segno }: Movimento) => {
    const group = groups().find(
      ({ codiceGruppo, causali }) => codiceGruppo.endsWith(segno ?? '') && causali.includes(causale),
    );
    const key = `saldomovimenti.tipi.${group?.codiceGruppo.slice(0, -1)}`;
    const text: unknown = translate.instant(key);
    return text === key ? null : `${text}`;
  };

  return (movement, currency) => ({
    title: movement.descrizione,
    day: movement.dataContabile,
    kind: kind(movement),
    amount: importoConSegno(movement),
    currency,
    mark: movement.flagMovimentoGiorno === 'S' ? ' *' : '',
  });
}
