import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { DettagliMovimento, ShownOrder } from './dettagli-movimento';

/**
 * An order in the detail of its list, which closes when the customer goes on to another screen, or revokes the order:
 * what the list then says of it is read again. Its content shows below the actions, above the order's rows.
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
  /** Function code. */
  readonly type = input.required<string>();
  readonly order = input.required<ShownOrder>();

  readonly revoked = output();

  protected readonly modal = inject(ModalRef);
}
