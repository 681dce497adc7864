import type { ListEntry } from '../../kastrel-kit/list/list-entry';

/** The older services write apart what went out and what came in, both without a sign. */
export interface DebitCredit {
  readonly dare?: string | null;
  readonly avere?: string | null;
}

/** Debited and credited again is two items. */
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
