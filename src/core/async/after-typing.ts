import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, switchMap, timer } from 'rxjs';

/** Searches while the customer types: once he has paused for so long. Called while the component is created. */
export function afterTyping(typed: Observable<unknown>, milliseconds: number, search: () => void): void {
  const pause = () => timer(milliseconds);
  // Last: whatever waits for a pause ends with the component, too.
  typed.pipe(switchMap(pause), takeUntilDestroyed()).subscribe(search);
}
