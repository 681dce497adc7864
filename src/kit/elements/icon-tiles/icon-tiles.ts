import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalService } from '../../overlays/modal-service';
import { CoreIcon } from '../icon/core-icon';
import { ellipsisHorizontalOutline, keyOutline } from '../icon/start-icons';
import { SHEET } from '../sheet/sheet';

export interface IconTile {
  /** Text key. */
  readonly label: string;
  /** Data of 'ionicons/icons'. */
  readonly icon: string;
  readonly disabled?: boolean;
  /** Number of new items, shown as a badge. */
  readonly badge?: number;
  /** Shows a key, because the tile leads to the login first. */
  readonly locked?: boolean;
  readonly run: () => unknown;
}

/** Number of tiles in a row. */
const PLACES = 4;

/** Actions as icons with names. Those that don't fit into one row open in a sheet. */
@Component({
  selector: 'icon-tiles',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  template: `
    @for (tile of shown(); track tile.label) {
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
    } @empty {
      @for (place of waiting(); track place) {
        <div><span></span><small class="waiting">nnnnnn</small></div>
      }
    }
  `,
  styleUrl: 'icon-tiles.css',
})
export class IconTiles {
  /** Most used first, because only the first ones may fit. Undefined while loading. */
  readonly tiles = input.required<readonly IconTile[] | undefined>();
  /** Shows all tiles, in as many rows as needed, instead of opening a sheet. */
  readonly all = input(false, { transform: booleanAttribute });

  private readonly modals = inject(ModalService);
  protected readonly keyIcon = keyOutline;

  protected readonly shown = computed((): readonly IconTile[] => {
    const tiles = this.tiles() ?? [];
    const more = { label: 'generic.altro', icon: ellipsisHorizontalOutline, run: () => this.showMore() };
    return this.all() || tiles.length <= PLACES ? tiles : [...tiles.slice(0, PLACES - 1), more];
  });

  protected readonly waiting = computed(() => (this.tiles() ? [] : [1, 2, 3, PLACES]));

  private async showMore(): Promise<void> {
    const sheet = () => import('./more-tiles').then((m) => m.MoreTiles);
    const tile = await this.modals.show<IconTile>(sheet, this.tiles()!.slice(PLACES - 1), SHEET);
    tile?.run();
  }
}
