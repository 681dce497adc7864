import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ListEntry } from './list-entry';
import { ListRow } from './list-row';

/** Placeholder texts, about as long as the usual ones. */
const ROWS = [14, 20, 16, 14, 18].map((length): ListEntry => ({
  title: 'n'.repeat(length),
  kind: 'n'.repeat(16),
  value: 'n'.repeat(7),
  icon: '',
}));
/** Indexes of the placeholder rows that come first below a day's heading. */
const FIRST_OF_DAY = [0, 2, 3];

/** Placeholder rows for a list that is loading. */
@Component({
  selector: 'waiting-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListRow],
  host: { 'aria-hidden': 'true' },
  template: `
    @for (row of rows(); track row) {
      @if (days() && firstOfDay.includes($index)) {
        <div><span class="waiting">nnnnn</span></div>
      }
      <list-row reading [entry]="row" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    div {
      padding: 12px var(--kst-gap) 0;
      font-size: var(--kst-text-small);
    }
  `,
})
export class WaitingRows {
  readonly days = input(false);
  /** Maximum number of rows. */
  readonly count = input(Infinity);

  protected readonly firstOfDay = FIRST_OF_DAY;
  protected readonly rows = computed(() => ROWS.slice(0, this.count()));
}
