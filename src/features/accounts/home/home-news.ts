import { Injectable, Injector, computed, inject, signal } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { HomeData } from './home-data';
import { HOME_ICONS } from './sections/home-icons';

/** The icons that the bank has chosen for the home page, and the number of new items behind each. */
@Injectable()
export class HomeNews {
  private readonly navigation = inject(Navigation);

  readonly icons = inject(HomeData)
    .settings()!
    .sottomenu.flatMap((id) => HOME_ICONS[id] ?? [])
    .filter(({ state }) => this.navigation.has(state));
  /** Number of new items by state; null if the customer may not open the screen. */
  readonly counts = signal<Readonly<Record<string, number | null>>>({});
  readonly total = computed(() =>
    Object.values(this.counts()).reduce<number>((sum, count) => sum + (count ?? 0), 0),
  );

  private readonly injector = inject(Injector);
  private isReading = false;

  constructor() {
    void this.read();
  }

  /** Called again whenever the section opens. */
  async read(): Promise<void> {
    if (this.isReading) return;
    this.isReading = true;
    const reads = this.icons.map(async ({ state, news }) => {
      const count = await news?.(this.injector);
      if (count !== undefined) this.counts.update((all) => ({ ...all, [state]: count }));
    });
    // A failed request leaves the count of its icon unchanged.
    await Promise.allSettled(reads);
    this.isReading = false;
  }
}
