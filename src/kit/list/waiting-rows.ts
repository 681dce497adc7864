import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ListEntry } from './list-entry';
import { ListRow } from './list-row';

/** As long as what mostly stands there. */
const ROWS = [14, 20, 16, 14, 18].map((length): ListEntry => ({
  title: 'n'.repeat(length),
  kind: 'n'.repeat(16),
  value: 'n'.repeat(7),
  icon: '',
}));
/** The rows that a new day begins with. */
const FIRST_OF_DAY = [0, 2, 3];

/** In the place of a list that is still being read. */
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
  /** At the most. */
  readonly count = input(Infinity);

  protected readonly firstOfDay = FIRST_OF_DAY;
  protected readonly rows = computed(() => ROWS.slice(0, this.count()));
}
