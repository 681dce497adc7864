import {
  ChangeDetectionStrategy,
  Component,
  afterRenderEffect,
  computed,
  input,
  output,
  untracked,
} from '@angular/core';

/** Suggestions below a text field. When the list changes, its first item is emitted as `preselected`. */
@Component({
  selector: 'drop-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (open() && items().length) {
      <!-- Pressing the list must not take the focus, and with it the keyboard, from the field. -->
      <ul (mousedown)="$event.preventDefault()">
        @for (item of items(); track $index) {
          <li>
            <button type="button" (click)="chosen.emit(item)">{{ text()(item) }}</button>
          </li>
        }
      </ul>
    }
  `,
  styleUrl: 'drop-list.css',
})
export class DropList<Item> {
  readonly items = input.required<readonly Item[]>();
  readonly text = input.required<(item: Item) => string>();
  readonly open = input(false);
  readonly chosen = output<Item>();
  readonly preselected = output<Item>();

  constructor() {
    const items = computed(this.items, { equal: (a, b) => JSON.stringify(a) === JSON.stringify(b) });
    let shown: readonly Item[] | undefined;
    afterRenderEffect(() => {
      const [first] = items();
      if (shown && first) {
        untracked(() => this.preselected.emit(first));
      }
      shown = items();
    });
  }
}
