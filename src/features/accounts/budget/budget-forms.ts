import { ChangeDetectionStrategy, Component, afterNextRender, inject } from '@angular/core';
import { Navigation, stateParams } from '@/core/navigation/navigation';
import { BudgetForm } from './budget-form';

@Component({
  selector: 'nuovo-budget-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [BudgetForm],
  template: '<budget-form texts="budget.nuovoBudget" leavesTo="logged.home" />',
})
export class NuovoBudgetController {}

/** Edits a budget. If the screen is opened without one, it leads to the list of budgets. */
@Component({
  selector: 'modifica-budget-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [BudgetForm],
  template: `
    @if (budget) {
      <budget-form texts="budget.modificaBudget" leavesTo="logged.budget" [budget]="budget" />
    }
  `,
})
export class ModificaBudgetController {
  protected readonly budget = stateParams('logged.budget.modifica').budget;

  constructor() {
    const navigation = inject(Navigation);
    afterNextRender(() => this.budget || void navigation.redirectTo('logged.budget'));
  }
}
