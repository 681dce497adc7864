import { Injectable, inject } from '@angular/core';
import { IstitutoService } from '@/core/texts/istituto-service';
import type { Categoria } from '@/domain/spending/pfm-services';

interface Wanted {
  readonly field: keyof Categoria;
  readonly type: unknown;
}

const NONE = 'spese_non_categorizzate';

/** Finds the icon of a category, or of a subcategory if no category matches. The last match counts. */
@Injectable({ providedIn: 'root' })
export class CatHelper {
  private readonly istituto = inject(IstitutoService);

  getIconCssId(categories: readonly Categoria[], wanted: Wanted): string {
    // The server gives some numbers as text.
    return this.find(categories, wanted, (one, other) => `${one}` === `${other}`).icon;
  }

  getInlineIconUrl(categories: readonly Categoria[], wanted: Wanted): string {
    const { folder, icon } = this.find(categories, wanted, Object.is);
    const { istituto } = this;
    return `assets/banche/${istituto.getAbi()}/${istituto.getBrand()}/images/widgets-icons/SVG/${folder}/${icon}.svg`;
  }

  private find(
    categories: readonly Categoria[],
    { field, type }: Wanted,
    isSame: (one: unknown, other: unknown) => boolean,
  ) {
    const fits = (one: Categoria) => isSame(one[field], type);
    const category = categories.findLast(fits);
    const below = category ? undefined : categories.flatMap((one) => one.subcategories ?? []).findLast(fits);
    return { folder: below ? 'sub_grey' : 'grey', icon: (category ?? below)?.cssId ?? NONE };
  }
}
