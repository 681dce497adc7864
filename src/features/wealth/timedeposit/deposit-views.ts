import { DetailView } from '@/domain/movement-detail/detail-views';
import type { Deposit } from './deposit';
import { depositRows } from './deposit-rows';

/** A deposit as the list passes it to its details. */
interface ListedDeposit extends Deposit {
  readonly nascondiPenale?: boolean | null;
}

function depositView(texts: string): DetailView<ListedDeposit> {
  return {
    unfiled: true,
    rows: ({ nascondiPenale, ...deposit }) => {
      const { tassoPenale, tipoPenale, ...rows } = depositRows(texts, deposit);
      return [...Object.values(rows), ...(nascondiPenale ? [] : [tassoPenale, tipoPenale])];
    },
  };
}

export const timedeposit = depositView('timedeposit');
export const timedepositcat = depositView('timedepositcat');
