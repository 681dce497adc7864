import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';

const BUDGETS = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/budgets`;

/** When the customer wants an e-mail about a budget. */
export interface CategoryRule {
  /** It is used up. */
  readonly reached: boolean;
  readonly categoryId: string | number;
  /** So much of it is used. */
  readonly percent: number | null;
  readonly channelIds: readonly number[];
}

export interface BudgetDetail {
  readonly budget: {
    readonly category: string | number;
    /** As the server writes amounts for people when it answers, a number when it is sent. */
    readonly budget: string | number;
  };
  /** IBANs; none stands for all accounts. */
  readonly accounts: readonly string[] | null;
  readonly categoryRule?: CategoryRule | null;
}

/** Every failure is the answer's body. */
@Injectable({ providedIn: 'root' })
export class BudgetServices {
  private readonly api = inject(BaseApi);

  getBudget(id: string): Promise<BudgetDetail> {
    return this.api.doGet<BudgetDetail>(`${BUDGETS}/${id}`).catch(rejectBody);
  }

  /** A new budget and a changed one: each category has one. */
  putBudget(category: string | number, budget: BudgetDetail): Promise<unknown> {
    return this.api.doPut(`${BUDGETS}/${category}`, budget).catch(rejectBody);
  }

  deleteBudget(id: string): Promise<unknown> {
    return this.api.doDelete(`${BUDGETS}/${id}`).catch(rejectBody);
  }
}
