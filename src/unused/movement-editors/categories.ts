import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  linkedSignal,
  model,
  signal,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { categoryOptions } from '@/domain/filing/category-options';
import { TagAndCategories } from './tag-and-categories';

/** Lets the customer choose a movement's category. The choice is saved at once, and undone if that fails. */
@Component({
  selector: 'categories',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSelect, FormsModule],
  template: `
    <core-select
      label="GENERIC.ADD_CATEGORIES_MOVEMENT"
      [options]="options()"
      [ngModel]="chosen()"
      [ngModelOptions]="{ standalone: true }"
      (ngModelChange)="update($event)"
    />
  `,
})
export class Categories {
  readonly category = model<number | null>(null);
  readonly numeroOperazione = input.required<string>();
  readonly isMovimento = input(true);

  private readonly services = inject(TagAndCategories);
  protected readonly chosen = linkedSignal(() => ({ id: this.category() }));
  protected readonly options = signal<readonly SelectOption[]>([]);

  constructor() {
    void this.services.getCategories().then(
      ({ categories }) => this.options.set(categoryOptions(categories)),
      () => undefined,
    );
  }

  protected async update({ id }: { id: number }): Promise<void> {
    await this.services
      .save(this.isMovimento(), { nativeId: this.numeroOperazione(), category: id })
      .then(() => this.category.set(id))
      .catch(() => this.chosen.set({ id: this.category() }));
  }
}
