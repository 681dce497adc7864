import { DestroyRef, inject, signal } from '@angular/core';

/** Nobody reads what has just appeared in less: a tap that comes earlier was meant for the button before. */
const APPEARANCE_MS = 1000;

/** Buttons rest for a moment when something else has come under the customer's finger. */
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
