import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Reloadable } from '@/kit/list/reading';
import { ReadingState } from '@/kit/list/reading-state';

/**
 * The frame of an application: grey columns until its figures are there, words and a way to ask again when they
 * cannot be read.
 *
 *     <widget-frame [reading]="budgets">
 *       @if (budgets.value(); as all) {…}
 *     </widget-frame>
 */
@Component({
  selector: 'widget-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ReadingState],
  template: `
    <reading-state message="home.widgetNonPronto" [reading]="reading()">
      <div class="columns">
        @for (height of heights; track $index) {
          <span [style.height.%]="height"></span>
        }
      </div>
    </reading-state>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }

    .columns {
      display: flex;
      align-items: flex-end;
      justify-content: space-around;
      height: 12rem;
    }

    span {
      width: 16px;
      border-radius: 4px 4px 0 0;
      background: var(--kst-placeholder);
    }
  `,
})
export class WidgetFrame {
  readonly reading = input.required<Reloadable>();

  protected readonly heights = [55, 70, 62, 85, 73, 100];
}
