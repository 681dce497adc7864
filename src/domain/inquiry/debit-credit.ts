import type { ListEntry } from '@/kit/list/list-entry';

/** The older services send debits (`dare`) and credits (`avere`) in separate fields, both without a sign. */
export interface DebitCredit {
  readonly dare?: string | null;
  readonly avere?: string | null;
}

/** Splits an item that has both a debit and a credit. */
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
