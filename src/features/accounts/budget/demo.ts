import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  rules: `
DELETE BUDGET_ELIMINA ~/budgets/(.+) riscontro
`,
  answer: async (request, _, visit) => {
    const { budgetAnswer } = await import('./demo-budgets');
    return budgetAnswer(request, visit);
  },
};
