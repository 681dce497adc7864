import { ChangeDetectionStrategy, Component, inject, model, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { TagAndCategories } from './tag-and-categories';

/** A choice among the customer's categories, without their subcategories. It saves nothing. */
@Component({
  selector: 'macro-categories',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSelect, FormsModule],
  template: `
    <core-select
      label="GENERIC.ADD_CATEGORIES_MOVEMENT"
      [options]="options()"
      [ngModel]="{ id: category() }"
      [ngModelOptions]="{ standalone: true }"
      (ngModelChange)="category.set($event.id)"
    />
  `,
})
export class MacroCategories {
  readonly category = model<number | null>(null);

  protected readonly options = signal<readonly SelectOption[]>([]);

  constructor() {
    void inject(TagAndCategories)
      .getCategories()
      .then(
        ({ categories }) => this.options.set(categories.map(({ value, label }) => ({ id: value, label }))),
        () => undefined,
      );
  }
}
