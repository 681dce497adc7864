import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { DettagliMovimento, ShownOrder } from './dettagli-movimento';

/**
 * Detail of an order in a list. It closes when the customer goes on to another screen or revokes the order. The list
 * must reload on `revoked`. Content inside `<listed-order>` shows below the actions, above the order's rows.
 *
 *     <ng-template let-record="record">
 *       <listed-order type="MANDATISDDDISPO" [order]="record" (revoked)="list.refresh()" />
 *     </ng-template>
 */
@Component({
  selector: 'listed-order',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DettagliMovimento],
  template: `
    <dettagli-movimento
      [type]="type()"
      [object]="order()"
      (leaving)="modal.closeModal()"
      (revoked)="revoked.emit(); modal.closeModal()"
    >
      <ng-content />
    </dettagli-movimento>
  `,
  styles: ':host { display: block; }',
})
export class ListedOrder {
  /** Function code of the order. */
  readonly type = input.required<string>();
  readonly order = input.required<ShownOrder>();

  readonly revoked = output();

  protected readonly modal = inject(ModalRef);
}
