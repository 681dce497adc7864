import { Riba } from './riba';

type Marks = Pick<Riba, 'selezionato' | 'open'>;

/** They last as long as the list that the receipt came with is kept: until something is paid, or the customer goes. */
const MARKS = new WeakMap<Riba, Marks>();

/** Keeps what the customer has done to a receipt: ticked it, or opened its details. */
export function mark(receipt: Riba, marks: Marks): void {
  MARKS.set(receipt, { ...MARKS.get(receipt), ...marks });
}

/** The receipt with what has been done to it, as the bank gets it back. */
export const withMarks = (receipt: Riba): Riba => ({ ...receipt, ...MARKS.get(receipt) });
