import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { CoreSelect, MultipleFilter, SelectOption } from '@/kit/fields/select/core-select';
import { PfmServices } from '../spending/pfm-services';
import type { FilingControls } from './filing-criteria';

/**
 * Fields of a `list-filter` to choose categories and tags. The screen must load the texts of
 * `kastrel-gestione-movimenti`. If categories or tags can't be read, the filter's other fields still work.
 */
@Component({
  selector: 'filing-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSelect, ReactiveFormsModule],
  template: `
    @for (field of fields; track field) {
      <core-select
        multiple
        [label]="texts + '.filtri.' + field.name"
        [placeholder]="texts + '.filtri.' + field.all"
        [titleText]="texts + '.filtri.' + field.title"
        [cancelText]="texts + '.annulla'"
        [okText]="texts + '.ok'"
        [options]="field.options()"
        [multipleFilters]="quick()"
        [formControl]="controls()[field.name]"
        (changed)="takeAllAsNone(controls()[field.name], field.options())"
      />
    }
  `,
  styles: ':host { display: block; }',
})
export class FilingFields {
  readonly controls = input.required<Pick<FilingControls, 'categorie' | 'tags'>>();
  readonly quick = input<readonly MultipleFilter[]>([]);

  protected readonly texts = 'pfm.gestioneMovimenti';
  protected readonly fields = [
    {
      name: 'categorie',
      all: 'tutteLeCategorie',
      title: 'selezionaCategorie',
      options: signal<readonly SelectOption[]>([]),
    },
    { name: 'tags', all: 'tuttiITag', title: 'selezionaTags', options: signal<readonly SelectOption[]>([]) },
  ] as const;

  constructor() {
    const pfm = inject(PfmServices);
    const [categorie, tags] = this.fields;
    pfm.getAllCategoriesData().then(
      ({ data }) =>
        categorie.options.set(
          data
            .flatMap((category) => (category.subcategories?.length ? category.subcategories : [category]))
            .map(({ value: id, label }) => ({ id, label })),
        ),
      () => undefined,
    );
    pfm.getTags().then(
      (known) => tags.options.set(known.map((label) => ({ id: label, label }))),
      () => undefined,
    );
  }

  /** When every option is chosen, clears the choice, so that movements without a category or tag show, too. */
  protected takeAllAsNone(
    control: FormControl<readonly SelectOption[] | null>,
    options: readonly SelectOption[],
  ): void {
    if (control.value?.length === options.length) control.setValue([]);
  }
}
