import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { closeOutline, pricetagOutline } from 'ionicons/icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { shieldFromSecondTap } from '@/kit/overlays/tap-shield';

/** A row of tags, each with a button that removes it. */
@Component({
  selector: 'tag-chips',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  template: `
    <ul>
      @for (tag of tags(); track tag) {
        <li>
          <core-icon [icon]="icons.pricetagOutline" />
          <span>{{ tag }}</span>
          <button
            type="button"
            [attr.aria-label]="'generic.eliminaVoce' | translate: { voce: tag }"
            (click)="remove(tag)"
          >
            <core-icon [icon]="icons.closeOutline" />
          </button>
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      margin: 0 0 var(--kst-gap);
      padding: 0;
      list-style: none;
    }

    ul:empty {
      display: none;
    }

    li {
      display: flex;
      align-items: center;
      gap: 6px;
      padding-left: 12px;
      border-radius: var(--kst-radius);
      background: color-mix(in srgb, var(--kst-brand) 8%, var(--kst-surface));
      overflow-wrap: anywhere;
    }

    button {
      display: grid;
      place-items: center;
      min-width: var(--kst-tap);
      min-height: var(--kst-tap);
    }
  `,
})
export class TagChips {
  readonly tags = input.required<readonly string[]>();

  readonly removed = output<string>();

  protected readonly icons = { closeOutline, pricetagOutline };

  protected remove(tag: string): void {
    this.removed.emit(tag);
    shieldFromSecondTap();
  }
}
