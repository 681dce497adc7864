import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { GestioneMovimentiService } from './gestione-movimenti-service';
import { categoryOptions } from './category-options';
import { PfmServices } from '../spending/pfm-services';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { NotifyService } from '@/kit/overlays/notify-service';

/** Text keys, which differ between the screens that open this form. */
export interface RuleTexts {
  readonly title: string;
  readonly keyword: string;
  readonly save: string;
}

/** Form for a new rule, which categorises movements by a word in their description. Closes with true once saved. */
@Component({
  selector: 'nuova-regola',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, CoreSelect, CoreSheet, IonButton, ReactiveFormsModule, LoadState, TranslatePipe],
  template: `
    <core-sheet [label]="texts.title">
      <form [formGroup]="form" (ngSubmit)="salvaRegola()">
        @if (options(); as options) {
          <core-select
            required
            label="GENERIC.ADD_CATEGORIES_MOVEMENT"
            placeholder="GENERIC.CATEGORIES_TAGS.NO_CATEGORY_SELECTED"
            formControlName="category"
            [options]="options"
          />
        }
        <load-state [loadable]="categories" />
        <core-input required [label]="texts.keyword" maxlengthValidation="150" formControlName="keyword" />
        <ion-button type="submit" expand="block">{{ texts.save | translate }}</ion-button>
      </form>
    </core-sheet>
  `,
  styles: `
    form {
      padding: 0 var(--kst-gap) var(--kst-gap);
      overflow: auto;
    }
  `,
})
export class NuovaRegola {
  private readonly loading = inject(LoadingService);
  private readonly modal = inject<ModalRef<true, RuleTexts>>(ModalRef);
  private readonly notify = inject(NotifyService);
  private readonly pfm = inject(PfmServices);
  private readonly services = inject(GestioneMovimentiService);

  protected readonly texts = this.modal.parameters;
  protected readonly form = new FormGroup({
    category: new FormControl<SelectOption | null>(null, Validators.required),
    keyword: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });
  protected readonly categories = new Loadable(() => this.pfm.getAllCategoriesData());
  /** Rules need a subcategory, so categories without any are left out. */
  protected readonly options = computed(() => {
    const categories = this.categories.value();
    return categories && categoryOptions(categories.data.filter((one) => one.subcategories?.length));
  });

  constructor() {
    void this.categories.load();
  }

  protected async salvaRegola(): Promise<void> {
    const { category, keyword } = this.form.getRawValue();
    if (this.form.invalid || !keyword.trim()) {
      return;
    }
    const rule = {
      id: null,
      category: category!.id as string | number,
      transactionType: null,
      keyword,
      product: null,
      outflow: null,
    };
    try {
      await this.loading.during(this.services.salvaRegola(rule));
      this.modal.closeModal(true);
    } catch (error) {
      await this.notify.showFailure(error);
    }
  }
}
