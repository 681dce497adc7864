import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KastrelCoreConsts } from '@/kit/elements/chart/kastrel-core-consts';
import { ShareBar } from '@/kit/elements/share-bar/share-bar';
import type { BudgetFigures } from './budget';

/** Bar with the part of a budget that is left. If the budget is overspent, the whole bar has the warning colour. */
@Component({
  selector: 'budget-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ShareBar],
  template: '<share-bar [share]="share()" [color]="color()" />',
})
export class BudgetBar {
  readonly figures = input.required<BudgetFigures>();
  /** Position among the budgets, which decides the bar's colour. */
  readonly index = input.required<number>();

  private readonly overspent = computed(() => this.figures().available < 0);
  protected readonly share = computed(() => (this.overspent() ? 100 : Math.round(this.figures().share)));
  protected readonly color = computed(() => {
    const { items, negative } = KastrelCoreConsts.COLOR_SETS;
    return this.overspent() ? negative()[0]! : items()[this.index() % items().length]!;
  });
}
