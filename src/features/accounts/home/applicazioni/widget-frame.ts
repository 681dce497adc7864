import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Reloadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';

/**
 * The frame of an application: grey columns while its data loads, a message and a retry button if that fails.
 *
 *     <widget-frame [loadable]="budgets">
 *       @if (budgets.value(); as all) {…}
 *     </widget-frame>
 */
@Component({
  selector: 'widget-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadState],
  template: `
    <load-state message="home.widgetNonPronto" [loadable]="loadable()">
      <div class="columns">
        @for (height of heights; track $index) {
          <span [style.height.%]="height"></span>
        }
      </div>
    </load-state>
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
  readonly loadable = input.required<Reloadable>();

  protected readonly heights = [55, 70, 62, 85, 73, 100];
}
