import type { ListEntry } from '@/kit/list/list-entry';

/** The older services have separate fields for money that went out and came in, both without a sign. */
export interface DebitCredit {
  readonly dare?: string | null;
  readonly avere?: string | null;
}

/** An item with both amounts, debited and credited back, becomes two. */
export function byDirection<T extends DebitCredit>(item: T): readonly T[] {
  return Number(item.dare) && Number(item.avere)
    ? [
        { ...item, avere: null },
        { ...item, dare: null },
      ]
    : [item];
}

export const signedAmount = ({ dare, avere }: DebitCredit): Pick<ListEntry, 'amount' | 'income'> => ({
  amount: Number(avere) ? avere : dare && -Number(dare),
  income: !!Number(avere),
});
