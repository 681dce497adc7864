import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';

const BUDGETS = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/budgets`;

/** When the customer gets an e-mail about a budget. */
export interface CategoryRule {
  /** Send an e-mail when the budget is used up. */
  readonly reached: boolean;
  readonly categoryId: string | number;
  /** Send an e-mail when this percentage of the budget is used. */
  readonly percent: number | null;
  readonly channelIds: readonly number[];
}

export interface BudgetDetail {
  readonly budget: {
    readonly category: string | number;
    /** Italian text in responses, such as "1.000"; a number in requests. */
    readonly budget: string | number;
  };
  /** IBANs. Null or an empty list means all accounts. */
  readonly accounts: readonly string[] | null;
  readonly categoryRule?: CategoryRule | null;
}

/** All methods reject with the body of the failed response. */
@Injectable({ providedIn: 'root' })
export class BudgetServices {
  private readonly api = inject(BaseApi);

  getBudget(id: string): Promise<BudgetDetail> {
    return this.api.doGet<BudgetDetail>(`${BUDGETS}/${id}`).catch(rejectBody);
  }

  /** Creates a category's budget or replaces it: each category has only one. */
  putBudget(category: string | number, budget: BudgetDetail): Promise<unknown> {
    return this.api.doPut(`${BUDGETS}/${category}`, budget).catch(rejectBody);
  }

  deleteBudget(id: string): Promise<unknown> {
    return this.api.doDelete(`${BUDGETS}/${id}`).catch(rejectBody);
  }
}
