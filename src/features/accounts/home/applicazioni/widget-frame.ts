import { ChangeDetectionStrategy, Component, Signal, input, output } from '@angular/core';
import { ReadingState } from '@/kit/list/reading-state';

/**
 * The frame of an application: grey columns until its figures are there, words and a way to ask again when they
 * cannot be read.
 *
 *     <widget-frame [reading]="budgets" (retry)="budgets.begin()">
 *       @if (budgets.value(); as all) {…}
 *     </widget-frame>
 */
@Component({
  selector: 'widget-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ReadingState],
  template: `
    <reading-state message="home.widgetNonPronto" [reading]="reading()" (retry)="retry.emit()">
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
  readonly reading = input.required<{ readonly failed: Signal<boolean>; readonly value: Signal<unknown> }>();

  readonly retry = output();

  protected readonly heights = [55, 70, 62, 85, 73, 100];
}
