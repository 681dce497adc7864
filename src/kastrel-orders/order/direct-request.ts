import { Signal } from '@angular/core';
import { DetailRow } from '../../kastrel-kit/elements/rows/detail-rows';
import { Operation } from '../approval/operation';
import { OperationApproval } from '../approval/operation-approval';
import { OrderRoad } from './order-road';
import type { RequestScreen } from './request-screen';

/** What is particular to one kind of operation. */
export interface DirectKind extends RequestScreen {
  /** Resolves with nothing when the screen has said why there is nothing to approve. */
  readonly operation: () => Promise<Operation<never> | undefined>;
  /** What is approved; with `sentAt`, what has been done. */
  readonly rows: (sentAt?: Date) => readonly DetailRow[];
  /** It has been done, and the customer has read so. */
  readonly wentOut?: () => unknown;
}

/**
 * What stands in a form and is sent with its approval: the bank keeps no order of it before. Made while the screen is
 * created; `<request-page>` shows it.
 */
export class DirectRequest {
  private readonly road: OrderRoad<readonly DetailRow[], never>;
  readonly approval: OperationApproval<never>;
  readonly rows: Signal<readonly DetailRow[] | undefined>;

  constructor(readonly kind: DirectKind) {
    const { wizardName, form, label, rows, wentOut } = kind;
    this.road = new OrderRoad({
      wizardName,
      form,
      label: () => label,
      outcome: () => rows(new Date()),
      wentOut: () => wentOut?.(),
    });
    this.approval = this.road.approval;
    this.rows = this.road.shown;
  }

  validateRequest(): Promise<void> {
    return this.road.check(async () => {
      const operation = await this.kind.operation();
      return operation && { order: this.kind.rows(), operation };
    });
  }

  back(): void {
    this.road.back();
  }
}
