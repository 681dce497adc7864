import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CoreIcon } from '../elements/icon/core-icon';
import { initials } from './initials';

/**
 * What a row or a message begins with: an icon in a circle, which stands empty until the icon is known, or the initials
 * of a person or firm. `class="large"` for the one that a screen is about.
 */
@Component({
  selector: 'icon-circle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon],
  template: `
    @if (letters(); as letters) {
      <span aria-hidden="true">{{ letters }}</span>
    } @else if (icon()) {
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
      /* The circle does not grow with the letters of the page. */
      font-size: min(var(--kst-text-small), 16px);
      font-weight: var(--kst-weight-strong);
    }

    :host(.large) {
      width: 56px;
      height: 56px;
      font-size: min(var(--kst-text-title), 24px);
    }

    core-icon {
      font-size: min(var(--kst-text), 22px);
    }

    :host(.large) core-icon {
      font-size: min(1.3rem, 30px);
    }
  `,
})
export class IconCircle {
  readonly icon = input('');
  /** Of whom the initials stand in the circle. */
  readonly name = input('');

  protected readonly letters = computed(() => initials(this.name()));
}
