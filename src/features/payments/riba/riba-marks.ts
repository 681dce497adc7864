import { Riba } from './riba';

type Marks = Pick<Riba, 'selezionato' | 'open'>;

/** The marks last as long as the cached list that contains the receipt, at most until the next order or the logout. */
const MARKS = new WeakMap<Riba, Marks>();

/** Remembers that the customer has ticked a receipt or opened its details. */
export function mark(receipt: Riba, marks: Marks): void {
  MARKS.set(receipt, { ...MARKS.get(receipt), ...marks });
}

/** The receipt with its marks, as the bank expects it in a request. */
export const withMarks = (receipt: Riba): Riba => ({ ...receipt, ...MARKS.get(receipt) });
