import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  Injector,
  Signal,
  TemplateRef,
  computed,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronBackOutline, chevronForwardOutline } from 'ionicons/icons';
import { AccountAmountPipe } from '../elements/rows/account-amount';
import { CoreIcon } from '../elements/icon/core-icon';
import { ScreenHeader } from '../elements/screen-header/screen-header';
import { KstdatePipe } from '../../kastrel-core/formats/dates';
import { ModalRef } from '../overlays/modal-ref';
import { ListEntry } from './list-entry';

export interface ItemDetailParameters<T> {
  readonly title: string;
  readonly index: number;
  /** The list as it stands: it may be read again while the detail is open. */
  readonly items: Signal<readonly T[] | undefined>;
  readonly entry: Signal<(item: T) => ListEntry>;
  readonly detail: TemplateRef<{ $implicit: T }>;
  /** The detail goes with its list. */
  readonly list: DestroyRef;
}

/** One item of a list in full, and the arrows to its neighbours. */
@Component({
  selector: 'item-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    AccountAmountPipe,
    CoreIcon,
    IonContent,
    KstdatePipe,
    NgTemplateOutlet,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'item-detail.html',
  styleUrl: 'item-detail.css',
})
export class ItemDetail<T> {
  private readonly modal = inject<ModalRef<void, ItemDetailParameters<T>>>(ModalRef);
  protected readonly parameters = this.modal.parameters;
  protected readonly injector = inject(Injector);
  protected readonly icons = { chevronBackOutline, chevronForwardOutline };

  protected readonly index = signal(this.parameters.index);
  /** A list that could not be read again stays as it was. */
  private readonly items = linkedSignal<readonly T[] | undefined, readonly T[]>({
    source: this.parameters.items,
    computation: (items, previous) => items ?? previous?.value ?? [],
  });
  /** An item that the list has lost meanwhile stays until the user goes on. */
  protected readonly count = computed(() => Math.max(this.items().length, this.index() + 1));
  protected readonly item = linkedSignal<T | undefined, T>({
    source: () => this.items()[this.index()],
    computation: (item, previous) => (item ?? previous?.value)!,
  });
  protected readonly entry = computed(() => this.parameters.entry()(this.item()));

  private readonly content = viewChild.required(IonContent, { read: IonContent });

  constructor() {
    this.parameters.list.onDestroy(() => this.modal.closeModal());
  }

  protected step(by: number): void {
    this.index.update((index) => index + by);
    void this.content().scrollToTop();
  }
}
