import { readItalianAmount } from '@/core/formats/money';

/** What the customer wants to spend a month on something, and how far it has gone. */
export interface Budget {
  readonly id: string;
  readonly cat: { readonly name: string } | null;
  /** Amounts as the server writes them for people: "1.234,50". */
  readonly budget?: {
    readonly budgeted: string;
    readonly spent: string;
    /** Negative when more was spent than wanted. */
    readonly available: string;
    /** Of the budget, so much is spent. */
    readonly percentageValue: number;
  } | null;
}

export interface BudgetFigures {
  readonly budgeted: number;
  readonly spent: number;
  readonly available: number;
  /** What is left of the budget, in per cent. */
  readonly share: number;
}

export function budgetFigures({ budget }: Budget): BudgetFigures | undefined {
  return budget
    ? {
        budgeted: readItalianAmount(budget.budgeted),
        spent: readItalianAmount(budget.spent),
        available: readItalianAmount(budget.available),
        share: 100 - budget.percentageValue,
      }
    : undefined;
}
