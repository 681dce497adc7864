import { ChangeDetectionStrategy, Component, computed, effect, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BubbleSlider } from '@/kit/elements/bubble-slider/bubble-slider';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { CoreSegment, Segment } from '@/kit/fields/segment/core-segment';
import { LoadState } from '@/kit/list/load-state';
import { WaitingRows } from '@/kit/list/waiting-rows';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { shieldFromSecondTap } from '@/kit/overlays/tap-shield';
import { Order, OrderParameters } from '../order';
import { Shortcut } from '../order-drafts';
import { OrderWizard } from '../order-wizard';

type ShortcutList = 'drafts' | 'latests';

/** Text keys for empty lists. */
export type NoShortcuts = Readonly<Record<ShortcutList, string>>;

export interface ShortcutsParameters<P extends OrderParameters, O extends Order> {
  readonly order: OrderWizard<P, O>;
  /** Text keys for empty lists; by default `noBozze` and `noUltimi` of the order's texts. */
  readonly none?: NoShortcuts;
}

export interface Chosen<O> {
  readonly shortcut: Shortcut<O>;
  readonly isDraft: boolean;
}

/** Lists the drafts and the latest sent orders. Closes with the one that the customer chooses to fill the form. */
@Component({
  selector: 'shortcuts-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BubbleSlider, CoreSegment, CoreSheet, LoadState, TranslatePipe, WaitingRows],
  template: `
    <core-sheet label="generic.bozzeUltimi">
      @if (lists().length > 1) {
        <core-segment label="generic.bozzeUltimi" [segments]="lists()" [(chosen)]="list" />
      }
      <div>
        @if (shown().length) {
          <bubble-slider
            label="generic.bozzeUltimi"
            [items]="shown()"
            [deletable]="isDraft()"
            [selectable]="isDraft() || !shortcuts.lists().readOnly"
            [highlightFirst]="isDraft() && shortcuts.highlightFirst()"
            (itemSelected)="modal.closeModal({ shortcut: $event, isDraft: isDraft() })"
            (itemDeleted)="parameters.order.deleteDraft($event)"
          />
        } @else if (reading.value()) {
          <p>{{ emptyText() | translate }}</p>
        } @else {
          <load-state [loadable]="reading">
            <waiting-rows [count]="2" />
          </load-state>
        }
      </div>
    </core-sheet>
  `,
  styles: `
    core-segment {
      margin: 0 var(--kst-gap) 4px;
    }

    div {
      padding-bottom: 8px;
      overflow: auto;
      overscroll-behavior: contain;
    }

    p {
      margin: 12px var(--kst-gap);
    }
  `,
})
export class ShortcutsSheet<P extends OrderParameters, O extends Order> {
  protected readonly modal = inject<ModalRef<Chosen<O>, ShortcutsParameters<P, O>>>(ModalRef);
  protected readonly parameters = this.modal.parameters;
  protected readonly shortcuts = this.parameters.order.shortcuts;

  protected readonly lists = computed((): readonly Segment<ShortcutList>[] => {
    const { drafts, sent, labels } = this.shortcuts.lists();
    return [
      ...(drafts ? [{ id: 'drafts' as const, label: labels?.drafts ?? 'generic.bozze' }] : []),
      ...(sent ? [{ id: 'latests' as const, label: labels?.latests ?? 'generic.ultimi' }] : []),
    ];
  });
  /** If there are two lists, opens with the drafts after the customer has saved one, otherwise with the sent orders. */
  protected readonly list = signal(
    (this.shortcuts.highlightFirst() ? this.lists()[0] : this.lists().at(-1))?.id ?? 'drafts',
  );
  protected readonly isDraft = computed(() => this.list() === 'drafts');
  protected readonly shown = computed(() => this.shortcuts[this.list()]());
  protected readonly reading = {
    value: computed(() => this.shortcuts.found()?.[this.list()]),
    failed: computed(() => !!this.shortcuts.found() && !this.shortcuts.found()![this.list()]),
    again: () => this.parameters.order.reloadShortcuts(),
  };

  protected readonly emptyText = computed(() => {
    const { texts } = this.parameters.order.kind;
    const none = this.parameters.none ?? { drafts: `${texts}.noBozze`, latests: `${texts}.noUltimi` };
    return none[this.list()];
  });

  constructor() {
    // The sheet grows with its lists, so a tap meant for its buttons would choose an order.
    effect(() => {
      if (this.shortcuts.found()) shieldFromSecondTap();
    });
  }
}
