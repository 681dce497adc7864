import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CoreIcon } from '../elements/icon/core-icon';
import { initials } from './initials';

/**
 * Marks a row or a message with an icon, or with the initials of a person or firm. The circle stays empty until the
 * icon is known. Use `class="large"` for the subject of a screen.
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
      /* Limited, because the circle doesn't grow with the letters of the page. */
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
  /** Person or firm whose initials are shown. */
  readonly name = input('');

  protected readonly letters = computed(() => initials(this.name()));
}
