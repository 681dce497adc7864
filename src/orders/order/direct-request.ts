import { Signal } from '@angular/core';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Operation } from '../approval/operation';
import { OperationApproval } from '../approval/operation-approval';
import { OrderRoad } from './order-road';
import type { RequestScreen } from './request-screen';

/** What is particular to one kind of operation. */
export interface DirectKind extends RequestScreen {
  /** Resolves with nothing when the screen has said why there is nothing to approve. */
  readonly operation: () => Promise<Operation<never> | undefined>;
  /** The rows of the summary; with `sentAt`, those of the outcome. */
  readonly rows: (sentAt?: Date) => readonly DetailRow[];
  /** Called once it has been done, and the customer has been told. */
  readonly wentOut?: () => unknown;
}

/**
 * A request that is only sent together with its approval: unlike an order, the server does not check and keep it
 * before. Made while the screen is created; `<request-page>` shows it.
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
      wentOut: (_, told) => told.then(wentOut),
    });
    this.approval = this.road.approval;
    this.rows = this.road.shown;
  }

  validateRequest(): Promise<void> {
    return this.road.check(async () => {
      // As they are at the tap: he may type on while the server answers.
      const rows = this.kind.rows();
      const operation = await this.kind.operation();
      return operation && { order: rows, operation };
    });
  }

  back(): void {
    this.road.back();
  }
}
