/*
 * Loads the categorization rules and the selectable categories side by side and turns a rule into
 * a list entry. The mapping from rule to entry is itself a computed value, so category names
 * appear once the categories are there, whichever of the two loads finishes first. A rule created
 * in the modal reaches the list through another load of the rules, not through a local insertion.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addOutline } from 'ionicons/icons';
import { findById } from '@/core/utility/lists';
import { GestioneMovimentiService, UserCategorizationRule } from '@/domain/filing/gestione-movimenti-service';
import type { RuleTexts } from '@/domain/filing/nuova-regola';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { SHEET } from '@/kit/elements/sheet/sheet';
import type { SelectOption } from '@/kit/fields/select/core-select';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { ModalService } from '@/kit/overlays/modal-service';
import { ProfilePage } from './profile-page';
import { RuleDetail } from './rule-detail';

/** Rules by which the bank assigns categories to the customer's movements, and the customer's tags. */
@Component({
  selector: 'regole-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [CoreIcon, IonButton, ItemList, ProfilePage, LoadState, RuleDetail, TranslatePipe],
  templateUrl: 'templates/regole.html',
  styles: `
    ion-button {
      margin-top: 12px;
    }
  `,
})
export class RegoleController {
  private readonly modals = inject(ModalService);
  private readonly services = inject(GestioneMovimentiService);
  private readonly translate = inject(TranslateService);

  protected readonly icon = addOutline;
  protected readonly rules = new Loadable(() => this.services.getRegole());
  protected readonly categories = new Loadable(async (): Promise<readonly SelectOption[]> => {
    const { categoryList } = await this.services.getParametri();
    return (categoryList ?? []).map(({ category, name }) => ({ id: category, label: name }));
  });

  protected readonly key = ({ id }: UserCategorizationRule) => id;
  /**
   * The computed value is a function, not a list. It is replaced when the categories change, which
   * tells the list to build its entries again with the new labels. Until then the categories count
   * as empty and an entry has only its title.
   */
  protected readonly entry = computed(() => {
    const categories = this.categories.value() ?? [];
    return ({ keyword, category }: UserCategorizationRule): ListEntry => {
      // A rule whose category isn't among the options gets no second text instead of a label
      // without a name. With the option { id: 7, label: 'Svago' }, a rule for category 7 ends in
      // ": Svago", while one for category 9 leaves kind undefined.
      const name = findById(categories, category)?.label;
      return {
        title: keyword,
        kind: name && `${this.translate.instant('profilo.regole.categoria')}: ${name}`,
      };
    };
  });

  constructor() {
    void this.rules.begin();
    void this.categories.begin();
  }

  protected async nuovaRegola(): Promise<void> {
    const isSaved = await this.modals.show<true>(
      () => import('@/domain/filing/nuova-regola').then((m) => m.NuovaRegola),
      {
        title: 'profilo.regole.gestione',
        keyword: 'profilo.regole.descrizione',
        save: 'profilo.regole.crea',
      } satisfies RuleTexts,
      SHEET,
    );
    // Closing the sheet without a result leaves the list as it is and saves a request.
    if (isSaved) await this.rules.load();
  }

  protected visualizzaTag(): void {
    void this.modals.show(() => import('./tag-sheet').then((m) => m.TagSheet), undefined, SHEET);
  }
}
