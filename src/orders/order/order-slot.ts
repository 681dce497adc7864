import { Directive, TemplateRef, effect, inject, input } from '@angular/core';
import type { Order, OrderParameters } from './order';
import type { OrderWizard } from './order-wizard';

/**
 * Above the form, below the rows of the order on its summary and outcome, below the approval, below the order on its
 * outcome.
 */
export type SlotName = 'tabs' | 'rows' | 'approval' | 'outcome';

/**
 * What a screen has of its own on the page of its order, however deep in its template it stands. The template gets
 * the order that shows:
 *
 *     <ng-template orderSlot="outcome" [of]="order" let-sent><categorie-tag ofTransfer [object]="sent" /></ng-template>
 */
@Directive({ selector: 'ng-template[orderSlot]' })
export class OrderSlot<P extends OrderParameters, O extends Order> {
  readonly orderSlot = input.required<SlotName>();
  readonly of = input.required<OrderWizard<P, O>>();

  constructor() {
    const template = inject<TemplateRef<{ $implicit: O }>>(TemplateRef);
    effect((onCleanup) => {
      const [name, { slots }] = [this.orderSlot(), this.of()];
      slots.update((all) => ({ ...all, [name]: template }));
      onCleanup(() => slots.update((all) => ({ ...all, [name]: undefined })));
    });
  }

  static ngTemplateContextGuard<P extends OrderParameters, O extends Order>(
    _place: OrderSlot<P, O>,
    context: unknown,
  ): context is { $implicit: O } {
    return !!context;
  }
}
