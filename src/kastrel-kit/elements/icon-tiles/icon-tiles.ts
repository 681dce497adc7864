import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreIcon } from '../icon/core-icon';
import { keyOutline } from '../icon/start-icons';

export interface IconTile {
  /** Text key. */
  readonly label: string;
  /** Data of 'ionicons/icons'. */
  readonly icon: string;
  readonly disabled?: boolean;
  /** How many new things wait there. */
  readonly badge?: number;
  /** Only who logs in gets there. */
  readonly locked?: boolean;
  readonly run: () => unknown;
}

/** Things to do as icons with their names, on a card. */
@Component({
  selector: 'icon-tiles',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  template: `
    @for (tile of tiles(); track tile.label) {
      <button type="button" [disabled]="tile.disabled" (click)="tile.run()">
        <span>
          <core-icon [icon]="tile.icon" />
          @if (tile.badge) {
            <em>{{ tile.badge > 99 ? '99+' : tile.badge }}</em>
          }
          @if (tile.locked) {
            <i><core-icon [icon]="keyIcon" /></i>
          }
        </span>
        {{ tile.label | translate }}
      </button>
    }
  `,
  styleUrl: 'icon-tiles.css',
})
export class IconTiles {
  readonly tiles = input.required<readonly IconTile[]>();

  protected readonly keyIcon = keyOutline;
}
