import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subscription } from 'rxjs';
import { onceSeen } from '../async/once-seen';
import { RootContext } from '../root-context';
import { StorageService } from '../storage/storage-service';

const KEY = 'autorizzazione-in-corso';

/**
 * A flag on the device, set from the sending of an approved operation until the customer has seen its result. If the
 * session or the app ends before that, the first screen shown afterwards can warn them. The flag holds no data of the
 * operation.
 */
@Injectable({ providedIn: 'root' })
export class PendingResultFlag {
  private readonly life = inject(DestroyRef);
  private readonly root = inject(RootContext);
  private readonly storage = inject(StorageService);
  /** Number of pending operations: one can wait for approval on another phone while the next one is sent. */
  private readonly underWay = signal(0);
  /** An operation is pending. If the session ends now, the customer doesn't learn its result. */
  readonly isSending = computed(() => this.underWay() > 0);
  /** Settles after the latest write. The next write waits for it. */
  private written: Promise<unknown> = Promise.resolve();
  private seeing = Subscription.EMPTY;

  async during<T>(work: () => Promise<T>): Promise<T> {
    this.seeing.unsubscribe();
    this.underWay.update((count) => count + 1);
    this.queue(() => this.storage.setItem(KEY, true));
    try {
      return await work();
    } finally {
      this.underWay.update((count) => count - 1);
      // If the session ends first, the customer hasn't seen the result, and the flag stays.
      if (!this.isSending()) {
        this.seeing = onceSeen()
          .pipe(takeUntilDestroyed(this.life))
          .subscribe(() => this.root.loggedIn() && this.remove());
      }
    }
  }

  async stands(): Promise<boolean> {
    await this.written;
    return !!(await this.storage.getItem(KEY));
  }

  /** Called when the customer needs no further warning about the result. */
  remove(): void {
    this.queue(() => this.storage.removeItem(KEY));
  }

  /** Callers don't wait for a write, and its failure is ignored. */
  private queue(write: () => Promise<void>): void {
    this.written = this.written.then(write).catch(() => undefined);
  }
}
