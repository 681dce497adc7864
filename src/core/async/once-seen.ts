import { EMPTY, Observable, first, fromEvent, interval, startWith, switchMap } from 'rxjs';

/** What is on the screen this long counts as seen. */
const GLANCE_MS = 1000;

/**
 * Emits once the customer has had time to see the current screen. Waits while the app is in the background, or the
 * popup about the session's end is open.
 */
export const onceSeen = (): Observable<unknown> =>
  fromEvent(document, 'visibilitychange').pipe(
    startWith(undefined),
    switchMap(() => (document.visibilityState === 'hidden' ? EMPTY : interval(GLANCE_MS))),
    first(() => !document.querySelector('.session-popup')),
  );
