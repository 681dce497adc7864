import { FormControl } from '@angular/forms';
import { toCents } from '../../kastrel-core/formats/money';
import type { SelectOption } from '../../kastrel-kit/fields/select/core-select';
import type { Movimento } from '../accounts/movimenti';

/** What movements of any account or card are narrowed by, apart from their days. */
export const filingControls = () => ({
  parolaChiave: new FormControl(''),
  /** None stands for all, here and among the tags. */
  categorie: new FormControl<readonly SelectOption[]>([]),
  tags: new FormControl<readonly SelectOption[]>([]),
  importoDa: new FormControl<number | null>(null),
  importoA: new FormControl<number | null>(null),
});

export type FilingControls = ReturnType<typeof filingControls>;
type FilingCriteria = { readonly [Name in keyof FilingControls]?: FilingControls[Name]['value'] };

/**
 * Whether the filter lets a movement through. The keyword is looked for as it is written, or as `read` makes both texts
 * alike.
 */
export function passesFiling(
  { idCategoriaPfm, tags, totale, descrizione, descrizioneAggiuntiva }: Movimento,
  { parolaChiave, categorie, tags: wanted, importoDa, importoA }: FilingCriteria,
  read: (text: string) => string = String,
): boolean {
  const amount = Math.abs(toCents(totale));
  return (
    (!categorie?.length || categorie.some(({ id }) => `${id}` === `${idCategoriaPfm}`)) &&
    (!wanted?.length || wanted.some(({ label }) => tags?.includes(label))) &&
    (importoDa == null || amount >= toCents(importoDa)) &&
    (importoA == null || amount <= toCents(importoA)) &&
    (!parolaChiave ||
      [descrizione, descrizioneAggiuntiva].some((text) => text && read(text).includes(read(parolaChiave))))
  );
}
