import type { Budget } from '@/domain/spending/budget';
import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.budget': NoParams;
    'logged.budget.nuovo': NoParams;
    'logged.budget.modifica': { budget?: Budget };
  }
}

const parts = ['kastrel-budget'];

export const budgetFeature: Feature = {
  states: {
    'logged.budget': {
      url: 'logged/budget',
      load: () => import('./budget-controller').then((m) => m.BudgetController),
      parts,
    },
    'logged.budget.nuovo': {
      url: 'logged/budget/nuovobudget',
      load: () => import('./budget-forms').then((m) => m.NuovoBudgetController),
      parts,
    },
    'logged.budget.modifica': {
      url: 'logged/budget/modificabudget',
      load: () => import('./budget-forms').then((m) => m.ModificaBudgetController),
      parts,
    },
  },
};
