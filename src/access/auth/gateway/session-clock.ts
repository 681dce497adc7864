import { Injectable } from '@angular/core';

/** The phone's time of day, which can be set back, and its stopwatch, which stands still while some phones sleep. */
const readings = () => [Date.now(), performance.now()] as const;

/** By it every time within a session is measured: it never goes back. */
@Injectable({ providedIn: 'root' })
export class SessionClock {
  private last = readings();
  private passed = 0;

  /** In milliseconds. Since the last look the longer of what both have counted has passed. */
  now(): number {
    const next = readings();
    this.passed += Math.max(next[0] - this.last[0], next[1] - this.last[1]);
    this.last = next;
    return this.passed;
  }
}
