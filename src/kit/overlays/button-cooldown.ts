import { DestroyRef, inject, signal } from '@angular/core';

/** Nobody reads new content in less time, so an earlier tap was meant for the previous button. */
const APPEARANCE_MS = 1000;

/** Disables buttons for a moment after new content has appeared below the customer's finger. */
export class ButtonCooldown {
  private readonly resting = signal(false);
  private timer?: ReturnType<typeof setTimeout>;

  readonly isOn = this.resting.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  begin(milliseconds = APPEARANCE_MS): void {
    this.resting.set(true);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.resting.set(false), milliseconds);
  }
}
