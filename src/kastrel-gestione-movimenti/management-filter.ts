import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { PfmServices } from '../kastrel-domain-model/pfm-services';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { CoreSelect, MultipleFilter, SelectOption } from '../kastrel-kit/fields/select/core-select';
import { CoreToggle } from '../kastrel-kit/fields/toggle/core-toggle';
import { FieldPair } from '../kastrel-kit/list/field-pair';
import { ListFilter } from '../kastrel-kit/list/list-filter';
import { PeriodFields, periodText } from '../kastrel-kit/list/period-fields';
import { COMPARTI, Criteria, ManagementForm, compartoLabel, isNarrowed } from './movement-criteria';

/** Narrows the movements by period, kind, keyword, category, tag and amount. */
@Component({
  selector: 'management-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, CoreSelect, CoreToggle, FieldPair, ListFilter, PeriodFields, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class ManagementFilter {
  readonly form = input.required<ManagementForm>();
  /** What the list was last read with; undefined before. */
  readonly asked = input.required<Criteria | undefined>();

  readonly applied = output();

  private readonly pfm = inject(PfmServices);
  private readonly translate = inject(TranslateService);

  protected readonly comparti = COMPARTI;
  protected readonly compartoLabel = compartoLabel;
  protected readonly categorie = signal<readonly SelectOption[]>([]);
  protected readonly tags = signal<readonly SelectOption[]>([]);
  protected readonly filtriVeloci: readonly MultipleFilter[] = [
    { label: 'pfm.gestioneMovimenti.filtri.tutti', value: 'all' },
    { label: 'pfm.gestioneMovimenti.filtri.nessuno', value: 'none' },
  ];

  protected readonly period = computed(() => {
    const asked = this.asked();
    return asked && periodText(asked.dataIniziale, asked.dataFinale, this.translate.currentLang());
  });
  protected readonly narrowed = computed(() => isNarrowed(this.asked() ?? {}));

  /** Without categories or tags the other fields filter all the same. */
  protected async readChoices(): Promise<void> {
    const [categorie, tags] = await Promise.allSettled([this.pfm.getAllCategoriesData(), this.pfm.getTags()]);
    if (categorie.status === 'fulfilled') {
      this.categorie.set(
        categorie.value.data
          .flatMap((category) => (category.subcategories?.length ? category.subcategories : [category]))
          .map(({ value: id, label }) => ({ id, label })),
      );
    }
    if (tags.status === 'fulfilled') {
      this.tags.set(tags.value.map((label) => ({ id: label, label })));
    }
  }
}
