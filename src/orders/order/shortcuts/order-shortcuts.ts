import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronDownOutline } from 'ionicons/icons';
import { breakAfter } from '@/core/formats/plain-text';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ModalService } from '@/kit/overlays/modal-service';
import { Order, OrderParameters } from '../order';
import { OrderWizard } from '../order-wizard';
import type { Chosen, NoShortcuts, ShortcutsParameters } from './shortcuts-sheet';

/** The button beside the title of an order: opens its drafts and the orders sent last, to fill the form from one. */
@Component({
  selector: 'order-shortcuts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  template: `
    <button type="button" class="link" aria-haspopup="dialog" (click)="open()">
      {{ breakAfter('/', 'generic.bozzeUltimi' | translate) }}
      <core-icon [icon]="icon" />
    </button>
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      text-align: end;
    }
  `,
})
export class OrderShortcuts<P extends OrderParameters, O extends Order> {
  readonly order = input.required<OrderWizard<P, O>>();
  readonly none = input<NoShortcuts>();

  private readonly modals = inject(ModalService);
  protected readonly breakAfter = breakAfter;
  protected readonly icon = chevronDownOutline;

  protected async open(): Promise<void> {
    const order = this.order();
    const chosen = await this.modals.show<Chosen<O>>(
      () => import('./shortcuts-sheet').then((m) => m.ShortcutsSheet),
      { order, none: this.none() } satisfies ShortcutsParameters<P, O>,
      SHEET,
    );
    if (chosen) void order.use(chosen.shortcut, chosen.isDraft);
  }
}
