import { Injectable, Injector, computed, inject, signal } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { HomeData } from './home-data';
import { HOME_ICONS } from './sections/home-icons';

/** The icons that the bank wants on the home, and how many new things wait behind each. */
@Injectable()
export class HomeNews {
  private readonly navigation = inject(Navigation);

  readonly icons = inject(HomeData)
    .settings()!
    .sottomenu.flatMap((id) => HOME_ICONS[id] ?? [])
    .filter(({ state }) => this.navigation.has(state));
  /** By state; null where the customer may not go. */
  readonly counts = signal<Readonly<Record<string, number | null>>>({});
  readonly total = computed(() =>
    Object.values(this.counts()).reduce<number>((sum, count) => sum + (count ?? 0), 0),
  );

  constructor() {
    const injector = inject(Injector);
    for (const { state, news } of this.icons) {
      news?.(injector).then(
        (count) => this.counts.update((all) => ({ ...all, [state]: count })),
        () => undefined, // An icon without a number.
      );
    }
  }
}
