import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { toDay } from '@/core/formats/dates';
import { ListEntry, ListNote } from './list-entry';
import { ListPart } from './list-part';
import { LongList } from './long-list';

/** All rows of an `item-list`, or of one of its groups. */
@Component({
  selector: 'list-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListPart, LongList],
  template: `
    <long-list [items]="items()">
      <ng-template let-part let-start="start">
        <list-part
          [items]="part"
          [entry]="entry()"
          [days]="days()"
          [before]="items()[start - 1]"
          [note]="note()"
          [noteAfter]="noteAfter() - start"
          [tappable]="tappable()"
          (tapped)="tapped.emit(start + $event)"
        />
      </ng-template>
    </long-list>
  `,
  styles: ':host { display: block; }',
})
export class ListRows<T> {
  readonly items = input.required<readonly T[]>();
  readonly entry = input.required<(item: T) => ListEntry>();
  readonly days = input(false);
  readonly note = input<ListNote<T>>();
  readonly tappable = input(false);

  /** Index of the tapped item. */
  readonly tapped = output<number>();

  /** Index of the item that the note follows: the last one with a mark or, with `days`, the last one of that day. */
  protected readonly noteAfter = computed(() => {
    const [items, note, days] = [this.items(), this.note(), this.days()];
    const dayOf = (item: T) => toDay(this.entry()(item).day);
    let last = note ? items.findLastIndex((item) => note.applies(item)) : -1;
    while (days && last >= 0 && last + 1 < items.length && dayOf(items[last + 1]!) === dayOf(items[last]!)) {
      last++;
    }
    return last;
  });
}
