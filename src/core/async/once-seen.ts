import { EMPTY, Observable, first, fromEvent, interval, startWith, switchMap } from 'rxjs';

/** What was on the screen for so long has been seen. */
const GLANCE_MS = 1000;

/**
 * Once the customer has seen what shows now: not while the phone is in his pocket or at his ear, nor while he reads
 * that his session ends.
 */
export const onceSeen = (): Observable<unknown> =>
  fromEvent(document, 'visibilitychange').pipe(
    startWith(undefined),
    switchMap(() => (document.visibilityState === 'hidden' ? EMPTY : interval(GLANCE_MS))),
    first(() => !document.querySelector('.session-popup')),
  );
