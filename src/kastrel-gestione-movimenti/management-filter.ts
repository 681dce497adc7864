import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PfmServices } from '../kastrel-domain-model/pfm-services';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { CoreSelect, SelectOption } from '../kastrel-kit/fields/select/core-select';
import { CoreToggle } from '../kastrel-kit/fields/toggle/core-toggle';
import { FieldPair } from '../kastrel-kit/list/field-pair';
import type { ListCriteria } from '../kastrel-kit/list/list-criteria';
import { ListFilter } from '../kastrel-kit/list/list-filter';
import { COMPARTI, ManagementFields, compartoLabel } from './movement-criteria';

/** Narrows the movements by kind, keyword, category, tag and amount. */
@Component({
  selector: 'management-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, CoreSelect, CoreToggle, FieldPair, ListFilter, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class ManagementFilter {
  readonly criteria = input.required<ListCriteria<ManagementFields>>();

  readonly applied = output();

  private readonly pfm = inject(PfmServices);

  protected readonly comparti = COMPARTI;
  protected readonly compartoLabel = compartoLabel;
  protected readonly categorie = signal<readonly SelectOption[]>([]);
  protected readonly tags = signal<readonly SelectOption[]>([]);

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
