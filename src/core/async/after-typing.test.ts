import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { afterTyping } from './after-typing';

afterEach(() => void vi.useRealTimers());

it('searches once the customer pauses typing, but not after they have left the screen', () => {
  vi.useFakeTimers();
  const typed = new Subject<string>();
  const search = vi.fn();
  TestBed.runInInjectionContext(() => afterTyping(typed, 600, search));
  typed.next('Tor');
  vi.advanceTimersByTime(500);
  typed.next('Torino');
  vi.advanceTimersByTime(500);
  expect(search).not.toHaveBeenCalled();
  vi.advanceTimersByTime(100);
  expect(search).toHaveBeenCalledTimes(1);
  typed.next('Torino P');
  TestBed.resetTestingModule();
  vi.advanceTimersByTime(1000);
  expect(search).toHaveBeenCalledTimes(1);
});
