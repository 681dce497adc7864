import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { toDay, today } from '../../kastrel-core/formats/dates';
import { ListEntry, ListNote } from './list-entry';
import { ListPart } from './list-part';

/** Rows are drawn by so many: the first ones at once, the others in steps too short for a tap to wait for. */
const PART = 50;

/** All rows of an `item-list`, or of one of its groups. */
@Component({
  selector: 'list-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListPart],
  template: `
    @for (part of shown(); track $index) {
      @let start = $index * partLength;
      <list-part
        [items]="part"
        [entry]="entry()"
        [today]="today"
        [days]="days()"
        [before]="items()[start - 1]"
        [note]="note()"
        [noteAfter]="noteAfter() - start"
        [tappable]="tappable()"
        (tapped)="tapped.emit(start + $event)"
      />
    }
  `,
  styles: ':host { display: block; }',
})
export class ListRows<T> {
  readonly items = input.required<readonly T[]>();
  readonly entry = input.required<(item: T) => ListEntry>();
  readonly days = input(false);
  readonly note = input<ListNote<T>>();
  readonly tappable = input(false);

  /** Position of the item. */
  readonly tapped = output<number>();

  protected readonly partLength = PART;
  protected readonly today = today();
  private readonly parts = computed(() => {
    const items = this.items();
    return Array.from({ length: Math.ceil(items.length / PART) }, (_, part) =>
      items.slice(part * PART, (part + 1) * PART),
    );
  });
  /** How many parts are drawn. A list that is read again stays as it is. */
  private readonly drawn = linkedSignal({ source: () => !this.items().length, computation: () => 1 });
  protected readonly shown = computed(() => this.parts().slice(0, this.drawn()));

  /** The end of the last day with a mark. */
  protected readonly noteAfter = computed(() => {
    const [items, note, days] = [this.items(), this.note(), this.days()];
    const dayOf = (item: T) => toDay(this.entry()(item).day);
    let last = note ? items.findLastIndex((item) => note.applies(item)) : -1;
    while (days && last >= 0 && last + 1 < items.length && dayOf(items[last + 1]!) === dayOf(items[last]!)) {
      last++;
    }
    return last;
  });

  constructor() {
    effect((onCleanup) => {
      if (this.drawn() < this.parts().length) {
        const timer = setTimeout(() => this.drawn.update((count) => count + 2));
        onCleanup(() => clearTimeout(timer));
      }
    });
  }
}
