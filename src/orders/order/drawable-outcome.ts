import { logError } from '@/core/utility/log-error';
import { Order, OrderParameters } from './order';
import type { OrderKind } from './order-kind';

/** The order for the outcome: the server's answer or, if that cannot be drawn, the order as it was approved. */
export function drawableOutcome<P extends OrderParameters, O extends Order>(
  { brief, headline, rows, toOutcome = (order) => order }: OrderKind<P, O>,
  answer: O,
  checked: O,
): O {
  for (const order of [answer, checked]) {
    try {
      const outcome = toOutcome(order);
      brief(outcome);
      headline?.(outcome);
      rows(outcome, new Date());
      return outcome;
    } catch (error) {
      logError('The outcome of an order cannot be shown', error);
    }
  }
  return checked;
}
