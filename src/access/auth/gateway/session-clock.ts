import { Injectable } from '@angular/core';

/** The time of day, which can be set back, and the page's stopwatch, which stops while some phones sleep. */
const readings = () => [Date.now(), performance.now()] as const;

/** Measures all times within a session. Unlike the phone's clock, it never goes back. */
@Injectable({ providedIn: 'root' })
export class SessionClock {
  private last = readings();
  private passed = 0;

  /**
   * Milliseconds since the app started. Adds the larger difference of both readings since the last call, so it counts
   * too many if the phone's clock is set ahead.
   */
  now(): number {
    const next = readings();
    this.passed += Math.max(next[0] - this.last[0], next[1] - this.last[1]);
    this.last = next;
    return this.passed;
  }
}
