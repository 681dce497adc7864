import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A bar that shows a share of a whole. Hidden from screen readers, because the figures stand beside it. */
@Component({
  selector: 'share-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: '<div [style.width.%]="share()" [style.background]="color()"></div>',
  styles: `
    :host {
      display: block;
      height: 8px;
      border-radius: 4px;
      background: var(--kst-placeholder);
      overflow: hidden;
    }

    div {
      max-width: 100%;
      height: 100%;
      border-radius: 4px;
    }
  `,
})
export class ShareBar {
  /** In per cent. */
  readonly share = input.required<number>();
  readonly color = input.required<string>();
}
