import { DestroyRef, Injectable, Signal, computed, inject } from '@angular/core';

/** Computed values of a customer's data. A computed signal holds on to its last value until it is read again. */
@Injectable({ providedIn: 'root' })
export class CustomerValues {
  private readonly values = new Set<Signal<unknown>>();

  /** Call it while the screen or service that reads the value is created. */
  computed<T>(compute: () => T): Signal<T> {
    const value = computed(compute);
    this.values.add(value);
    inject(DestroyRef).onDestroy(() => this.values.delete(value));
    return value;
  }

  /** Reads all values again at the end of a session, so that none holds on to the customer's cleared data. */
  forget(): void {
    this.values.forEach((value) => value());
  }
}
