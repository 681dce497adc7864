import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KastrelCoreConsts } from '@/kit/elements/chart/kastrel-core-consts';
import { ShareBar } from '@/kit/elements/share-bar/share-bar';
import type { BudgetFigures } from './budget';

/** What is left of a budget. Of one that is overspent nothing is: the whole bar warns. */
@Component({
  selector: 'budget-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ShareBar],
  template: '<share-bar [share]="share()" [color]="color()" />',
})
export class BudgetBar {
  readonly figures = input.required<BudgetFigures>();
  /** Its place among the others gives it its colour. */
  readonly index = input.required<number>();

  private readonly overspent = computed(() => this.figures().available < 0);
  protected readonly share = computed(() => (this.overspent() ? 100 : Math.round(this.figures().share)));
  protected readonly color = computed(() => {
    const { items, negative } = KastrelCoreConsts.COLOR_SETS;
    return this.overspent() ? negative()[0]! : items()[this.index() % items().length]!;
  });
}
