import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconCircle } from '../../list/icon-circle';
import { ModalRef } from '../../overlays/modal-ref';
import { CoreSheet } from '../sheet/core-sheet';
import type { IconTile } from './icon-tiles';

/** The tiles that don't fit into `icon-tiles`. The sheet's result is the tapped tile. */
@Component({
  selector: 'more-tiles',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSheet, IconCircle, TranslatePipe],
  template: `
    <core-sheet label="generic.altro">
      <ul>
        @for (tile of modal.parameters; track tile.label) {
          <li>
            <button type="button" [disabled]="tile.disabled" (click)="modal.closeModal(tile)">
              <icon-circle [icon]="tile.icon" />
              {{ tile.label | translate }}
            </button>
          </li>
        }
      </ul>
    </core-sheet>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    button:disabled {
      color: var(--kst-ink-soft);
      cursor: default;
    }
  `,
})
export class MoreTiles {
  protected readonly modal = inject<ModalRef<IconTile, readonly IconTile[]>>(ModalRef);
}
