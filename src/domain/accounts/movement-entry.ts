import { computed, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { memoize } from '@/core/formats/memoize';
import { toBooleanSafe } from '@/core/utility/utility';
import type { ListEntry } from '@/kit/list/list-entry';
import { Categoria, PfmServices } from '../spending/pfm-services';
import { kindIcon } from './movement-icons';
import { GruppoMovimenti, Movimento, importoConSegno } from './movimenti';
import { SaldoMovimentiServices } from './saldo-movimenti-services';

type Look = Pick<ListEntry, 'kind' | 'icon' | 'named'>;

/** Kind of transfers, whose description names the payee or payer. */
const TRANSFER = 'BONI';

/**
 * Returns a function that turns movements into list entries. Call it while the screen is created. Kind and icon show
 * once they have loaded.
 *
 *     protected readonly entry = movementEntry();
 */
export function movementEntry(): (movement: Movimento, currency?: string | null) => ListEntry {
  const translate = inject(TranslateService);
  const services = inject(SaldoMovimentiServices);
  const pfm = inject(PfmServices);
  const groups = signal<readonly GruppoMovimenti[] | undefined>(undefined);
  /** Undefined while loading; null when there are no categories, or they can't be read. */
  const categories = signal<readonly Categoria[] | null | undefined>(undefined);

  services.getGruppi().then(
    (answer) => groups.set(answer),
    () => groups.set([]),
  );
  readCategories(services, pfm).then(
    (answer) => categories.set(answer),
    () => categories.set(null),
  );

  /** Memoized, because thousands of movements share a few kinds and categories. */
  const looks = computed(() => {
    const [known, filed] = [groups(), categories()];
    translate.currentLang();
    return memoize((causale: string, segno: string, category: string): Look => {
      const group = known?.find(
        ({ codiceGruppo, causali }) => codiceGruppo.endsWith(segno) && causali.includes(`${causale}`),
      );
      const kind = group?.codiceGruppo.slice(0, -1);
      return {
        // The space keeps the line's height until the kinds have loaded.
        kind: known ? kindText(translate, kind) : '\u00a0',
        named: kind === TRANSFER,
        icon: filed ? pfm.getCssFromId(filed, category) : known && filed === null ? kindIcon(kind) : '',
      };
    });
  });

  return (movement, currency) => {
    const amount = importoConSegno(movement);
    return {
      ...looks()(movement.causale, movement.segno ?? '', `${movement.idCategoriaPfm ?? ''}`),
      title: movement.descrizione ?? '',
      day: movement.dataContabile,
      amount,
      currency,
      income: Number(amount) > 0,
    };
  };
}

async function readCategories(
  services: SaldoMovimentiServices,
  pfm: PfmServices,
): Promise<readonly Categoria[] | null> {
  const { parametri } = await services.getMovimentiParametri();
  const { data } = toBooleanSafe(parametri['PFM.ABILITAZIONE']) ? await pfm.getAllCategoriesData() : {};
  return Array.isArray(data) ? data : null;
}

/** Null for a kind without a text. */
function kindText(translate: TranslateService, kind: string | undefined): string | null {
  const key = `saldomovimenti.tipi.${kind}`;
  const text: unknown = translate.instant(key);
  return text === key ? null : `${text}`;
}
