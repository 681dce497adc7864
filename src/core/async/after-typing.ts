import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, switchMap, timer } from 'rxjs';

/** Calls `search` when the customer has paused typing for this long. Call it while the component is created. */
export function afterTyping(typed: Observable<unknown>, milliseconds: number, search: () => void): void {
  const pause = () => timer(milliseconds);
  // `takeUntilDestroyed` comes last, so that a pending pause ends with the component, too.
  typed.pipe(switchMap(pause), takeUntilDestroyed()).subscribe(search);
}
