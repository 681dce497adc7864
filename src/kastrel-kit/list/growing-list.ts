import { Signal, computed, linkedSignal } from '@angular/core';

/** More than a screen is high, however small the letters. */
const DRAWN_AT_ONCE = 60;

/** Draws the beginning of a list, and more as it is scrolled: towns and contacts come by the thousand. */
export class GrowingList<T> {
  private readonly length = linkedSignal({ source: () => this.query(), computation: () => DRAWN_AT_ONCE });
  readonly drawn = computed(() => this.all().slice(0, this.length()));

  constructor(
    private readonly all: Signal<readonly T[]>,
    /** Another one begins at the top again. */
    private readonly query: Signal<string>,
  ) {}

  scrolled({ scrollTop, clientHeight, scrollHeight }: HTMLElement): void {
    const isNearEnd = scrollTop + 3 * clientHeight >= scrollHeight;
    if (isNearEnd && this.length() < this.all().length) this.reach(this.length());
  }

  /** Draws so much that the item at this place can come to the top. */
  reach(index: number): void {
    this.length.update((length) => Math.max(length, index + DRAWN_AT_ONCE));
  }
}
