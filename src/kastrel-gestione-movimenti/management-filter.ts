import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { FilingFields } from '../kastrel-domain-model/movement-filter/filing-fields';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { CoreToggle } from '../kastrel-kit/fields/toggle/core-toggle';
import { FieldPair } from '../kastrel-kit/list/field-pair';
import type { ListCriteria } from '../kastrel-kit/list/list-criteria';
import { ListFilter } from '../kastrel-kit/list/list-filter';
import { COMPARTI, ManagementFields, compartoLabel } from './movement-criteria';

/** Narrows the movements by kind, keyword, category, tag and amount. */
@Component({
  selector: 'management-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, CoreToggle, FieldPair, FilingFields, ListFilter, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class ManagementFilter {
  readonly criteria = input.required<ListCriteria<ManagementFields>>();

  readonly applied = output();

  protected readonly comparti = COMPARTI;
  protected readonly compartoLabel = compartoLabel;
}
