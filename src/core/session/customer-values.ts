import { DestroyRef, Injectable, Signal, computed, inject } from '@angular/core';

/** What is computed from a customer's data. Such a value keeps what it was computed from until somebody reads it again. */
@Injectable({ providedIn: 'root' })
export class CustomerValues {
  private readonly values = new Set<Signal<unknown>>();

  /** Called while the screen or service is created that reads it. */
  computed<T>(compute: () => T): Signal<T> {
    const value = computed(compute);
    this.values.add(value);
    inject(DestroyRef).onDestroy(() => this.values.delete(value));
    return value;
  }

  /** At the end of a session, once the customer's data are gone. */
  forget(): void {
    this.values.forEach((value) => value());
  }
}
