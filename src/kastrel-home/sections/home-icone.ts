/*
 * Turns the ids in the home settings into tiles that lead to other screens. The icons are fixed at
 * construction, while their counts arrive one by one in a signal from which the tiles are computed
 * again.
 */
import { ChangeDetectionStrategy, Component, Injector, computed, inject, signal } from '@angular/core';
import { IconTile, IconTiles } from '../../kastrel-kit/elements/icon-tiles/icon-tiles';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { HomeData } from '../home-data';
import { HOME_ICONS } from './home-icons';

/** The ways to other screens, each with the number of new things there. */
@Component({
  selector: 'home-icone',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconTiles],
  template: '<icon-tiles [tiles]="tiles()" />',
  styles: `
    icon-tiles {
      margin: 0;
      padding: 0;
      border: 0;
    }
  `,
})
export class HomeIcone {
  private readonly injector = inject(Injector);
  private readonly navigation = inject(Navigation);

  /**
   * Read once, so the settings must be loaded before this component is created. Ids without an
   * icon and screens that the app does not have drop out. The filter uses navigation, which
   * therefore has to be initialised above.
   */
  private readonly icons = inject(HomeData)
    .settings()!
    .sottomenu.flatMap((id) => HOME_ICONS[id] ?? [])
    .filter(({ state }) => this.navigation.has(state));
  /** By state. */
  private readonly news = signal<Readonly<Record<string, number | null>>>({});

  protected readonly tiles = computed(() =>
    this.icons.flatMap(({ state, icon, label }): IconTile[] => {
      // Undefined means no count so far, and the tile shows without one; null removes the tile.
      const badge = this.news()[state];
      const run = () => this.navigation.navigateTo(state);
      return badge === null ? [] : [{ icon, label, badge, run }];
    }),
  );

  constructor() {
    for (const { state, news } of this.icons) {
      // Copying the record keeps the counts that other icons have already received, in whatever
      // order they answer.
      news?.(this.injector).then(
        (count) => this.news.update((all) => ({ ...all, [state]: count })),
        () => undefined, // An icon without a number.
      );
    }
  }
}
