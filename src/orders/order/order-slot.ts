import { Directive, TemplateRef, effect, inject, input } from '@angular/core';
import type { Order, OrderParameters } from './order';
import type { OrderWizard } from './order-wizard';

/**
 * Above the form, below the rows of the order on its summary and outcome, below the approval, below the order on its
 * outcome.
 */
export type PlaceName = 'tabs' | 'rows' | 'approval' | 'outcome';

/**
 * What a screen has of its own on the page of its order, however deep in its template it stands. The template gets
 * the order that shows:
 *
 *     <ng-template orderPlace="outcome" [of]="order" let-sent><categorie-tag ofTransfer [object]="sent" /></ng-template>
 */
@Directive({ selector: 'ng-template[orderPlace]' })
export class OrderSlot<P extends OrderParameters, O extends Order> {
  readonly orderPlace = input.required<PlaceName>();
  readonly of = input.required<OrderWizard<P, O>>();

  constructor() {
    const template = inject<TemplateRef<{ $implicit: O }>>(TemplateRef);
    effect((onCleanup) => {
      const [name, { places }] = [this.orderPlace(), this.of()];
      places.update((all) => ({ ...all, [name]: template }));
      onCleanup(() => places.update((all) => ({ ...all, [name]: undefined })));
    });
  }

  static ngTemplateContextGuard<P extends OrderParameters, O extends Order>(
    _place: OrderSlot<P, O>,
    context: unknown,
  ): context is { $implicit: O } {
    return !!context;
  }
}
