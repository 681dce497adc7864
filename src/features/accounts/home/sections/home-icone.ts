import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { Navigation } from '@/core/navigation/navigation';
import { HomeNews } from '../home-news';

/** Links to other screens, each with the number of new items there. */
@Component({
  selector: 'home-icone',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconTiles],
  template: '<icon-tiles all [tiles]="tiles()" />',
  styles: 'icon-tiles { margin: 0; }',
})
export class HomeIcone {
  private readonly navigation = inject(Navigation);
  private readonly news = inject(HomeNews);

  constructor() {
    void this.news.read();
  }

  protected readonly tiles = computed(() =>
    this.news.icons.flatMap(({ state, icon, label }): IconTile[] => {
      const badge = this.news.counts()[state];
      const run = () => this.navigation.navigateTo(state);
      return badge === null ? [] : [{ icon, label, badge, run }];
    }),
  );
}
