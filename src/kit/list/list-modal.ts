import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslateService } from '@ngx-translate/core';
import { IconTile, IconTiles } from '../elements/icon-tiles/icon-tiles';
import { DetailRow, DetailRows } from '../elements/rows/detail-rows';
import { ScreenHeader } from '../elements/screen-header/screen-header';
import { ModalRef } from '../overlays/modal-ref';
import { ItemList } from './item-list';
import type { ListEntry } from './list-entry';
import { Loadable } from './loadable';

export interface ListModalParameters<T, Detail = unknown> {
  /** Text keys. */
  readonly title: string;
  readonly emptyText: string;
  readonly read: () => Promise<readonly T[]>;
  readonly entry: (item: T, translate: TranslateService) => ListEntry;
  /** Loads what the list doesn't contain, when an item is opened. */
  readonly readDetail?: (item: T) => Promise<Detail>;
  readonly rows: (item: T, detail: Detail, translate: TranslateService) => readonly DetailRow[];
  /** Actions on the whole list. */
  readonly tiles?: readonly IconTile[];
}

/** A list that belongs to something on the screen below, such as the instalments of a loan. Opened by `showList`. */
@Component({
  selector: 'list-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, IconTiles, IonContent, ItemList, ScreenHeader],
  template: `
    <screen-header [label]="parameters.title" />
    <ion-content class="ion-padding">
      @if (parameters.tiles && items.value()?.length) {
        <icon-tiles [tiles]="parameters.tiles" />
      }
      <item-list
        [list]="items"
        [entry]="entry()"
        [emptyText]="parameters.emptyText"
        [detailTitle]="parameters.title"
        [read]="parameters.readDetail"
      >
        <ng-template let-item let-detail="record">
          <detail-rows [rows]="parameters.rows(item, detail, translate)" />
        </ng-template>
      </item-list>
    </ion-content>
  `,
})
export class ListModal<T> {
  protected readonly parameters = inject<ModalRef<void, ListModalParameters<T>>>(ModalRef).parameters;
  protected readonly items = new Loadable(this.parameters.read);

  protected readonly translate = inject(TranslateService);
  protected readonly entry = computed(() => {
    this.translate.currentLang();
    return (item: T) => this.parameters.entry(item, this.translate);
  });

  constructor() {
    void this.items.load();
  }
}
