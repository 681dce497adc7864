import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  TemplateRef,
  computed,
  contentChild,
  effect,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { today } from '../../kastrel-core/formats/dates';
import { ModalService } from '../overlays/modal-service';
import type { ItemDetailParameters } from './item-detail';
import { ListEntry } from './list-entry';
import { ListRow } from './list-row';
import { ReadingState } from './reading-state';

/** Rows are drawn by so many: the first ones at once, the others in steps too short for a tap to wait for. */
const PART = 50;

/**
 * A list of any length. With a template inside, a tap on a row opens the item's detail, whose arrows step through
 * the whole list:
 *
 *     <item-list [items]="payments.value()" [entry]="entry" [failed]="payments.failed()" (retry)="load()"
 *       emptyText="elencopagamenti.nessunRisultato" detailTitle="elencopagamenti.dettagli">
 *       <ng-template let-payment><detail-rows [rows]="details(payment)" /></ng-template>
 *     </item-list>
 */
@Component({
  selector: 'item-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListRow, ReadingState, TranslatePipe],
  templateUrl: 'item-list.html',
  styleUrl: 'item-list.css',
})
export class ItemList<T> {
  /** Nothing shows before the first answer. */
  readonly items = input.required<readonly T[] | undefined>();
  readonly entry = input.required<(item: T) => ListEntry>();
  /** Text keys. */
  readonly emptyText = input.required<string>();
  readonly detailTitle = input('');
  /** The items could not be read; the user may ask again. */
  readonly failed = input(false);
  /** No more rows than this; the arrows of the detail reach the others. */
  readonly limit = input(Infinity);

  readonly retry = output();

  protected readonly detail = contentChild<TemplateRef<{ $implicit: T }>>(TemplateRef);
  private readonly parts = computed(() => {
    const items = this.items()?.slice(0, this.limit());
    return (
      items &&
      Array.from({ length: Math.ceil(items.length / PART) }, (_, part) =>
        items.slice(part * PART, (part + 1) * PART),
      )
    );
  });
  /** How many parts are drawn. A list that is read again stays as it is, a new one begins anew. */
  private readonly drawn = linkedSignal({ source: () => !this.items(), computation: () => 1 });
  protected readonly shown = computed(() => this.parts()?.slice(0, this.drawn()));
  protected readonly partLength = PART;
  protected readonly year = today().slice(0, 4);

  private readonly modals = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    effect((onCleanup) => {
      if (this.drawn() < (this.parts()?.length ?? 0)) {
        const timer = setTimeout(() => this.drawn.update((count) => count + 2));
        onCleanup(() => clearTimeout(timer));
      }
    });
  }

  protected open(index: number): void {
    const parameters: ItemDetailParameters<T> = {
      index,
      items: this.items,
      entry: this.entry,
      title: this.detailTitle(),
      detail: this.detail()!,
      list: this.destroyRef,
    };
    void this.modals.show(() => import('./item-detail').then((m) => m.ItemDetail), parameters);
  }
}
