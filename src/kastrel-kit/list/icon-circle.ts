import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CoreIcon } from '../elements/icon/core-icon';

/** What a row or a message begins with: an icon in a circle, which stands empty until the icon is known. */
@Component({
  selector: 'icon-circle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon],
  template: `
    @if (icon()) {
      <core-icon [icon]="icon()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: var(--kst-circle);
      height: var(--kst-circle);
      border-radius: 50%;
      background: var(--kst-tint);
      color: var(--kst-brand);
    }
  `,
})
export class IconCircle {
  readonly icon = input.required<string>();
}
